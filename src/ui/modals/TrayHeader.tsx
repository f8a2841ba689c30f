import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText, type ScaledTextProps } from '../base/ScaledText';
import { generateHitSlop, scale } from '../base/scale';
import { typography } from '../base/typography';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { CloseIcon } from '../icons/commonIcons';

type TrayHeaderProps = {
  title?: string;
  titleRef?: ScaledTextProps['ref'];
  /** Of the title. */
  accessibilityLabel?: string;
  hideTray: () => void;
  style?: StyleProp<ViewStyle>;
};

/** The first row of a tray: what it is, and the cross that closes it. */
export const TrayHeader = ({ title, titleRef, accessibilityLabel, hideTray, style }: TrayHeaderProps) => (
  <View style={[styles.header, style]}>
    {title && (
      <ScaledText
        ref={titleRef}
        accessibilityRole="header"
        accessibilityLabel={accessibilityLabel}
        numberOfLines={2}
        style={styles.title}
      >
        {title}
      </ScaledText>
    )}
    <IconButton
      accessibilityLabel="Close Tray"
      onPress={hideTray}
      hitSlop={generateHitSlop(scale(10))}
      Icon={<Icon Image={CloseIcon} imageSize={scale(12)} />}
      style={styles.close}
    />
  </View>
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: scale(16),
    paddingBottom: scale(8),
    paddingHorizontal: scale(16),
  },
  title: { ...typography.headline, flex: 1, fontWeight: FontWeight.Demi, color: palette.orvaneBlack },
  close: { marginLeft: 'auto', paddingLeft: scale(8) },
});
