import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { FuelPartnerIcon } from '@/ui/icons/rewardIcons';

/** @public */
export const shellIconWidth = scale(24);
/** @public */
export const shellIconHeight = scale(22);

interface Props {
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export const GasRewardsTitle = ({ containerStyle, textStyle }: Props) => (
  <View style={[styles.row, containerStyle]}>
    <ScaledText style={textStyle}>Gas Rewards with</ScaledText>
    <View style={styles.logo}>
      <Icon Image={FuelPartnerIcon} imageWidth={shellIconWidth} imageHeight={shellIconHeight} />
    </View>
    <ScaledText style={textStyle}>Shell</ScaledText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  logo: { marginHorizontal: scale(5) },
});
