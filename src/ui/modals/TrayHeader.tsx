import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText, type ScaledTextProps } from '../base/ScaledText';
import { generateHitSlop, scale } from '../base/scale';
import { typography } from '../base/typography';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { CloseIcon } from '../icons/commonIcons';

interface Props {
  title?: string;
  titleRef?: ScaledTextProps['ref'];
  /** The title's accessibility label. */
  accessibilityLabel?: string;
  hideTray: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A tray's title row, with its close button. */
export const TrayHeader = ({ title, titleRef, accessibilityLabel, hideTray, style }: Props) => (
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
    // A header with a background of its own would otherwise square off the tray's corners.
    borderTopLeftRadius: scale(8),
    borderTopRightRadius: scale(8),
  },
  title: { ...typography.headline, flex: 1, fontWeight: FontWeight.Demi, color: palette.orvaneBlack },
  close: { marginLeft: 'auto', paddingLeft: scale(8) },
});
