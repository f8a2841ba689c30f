import { StyleSheet, View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';
import { typography } from '../base/typography';

/** Marks the chosen row of a tray. Its size is fixed, so that it can also sit inside a text. */
export const SelectedBadge = ({ disabled = false }: { disabled?: boolean }) => (
  <View style={[styles.badge, disabled && styles.disabledBadge]}>
    <ScaledText maxFontSizeScaleFactor={1} style={[styles.text, disabled && styles.disabledText]}>
      Selected
    </ScaledText>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(60),
    height: scale(16),
    borderRadius: scale(4),
    backgroundColor: palette.orvaneYellow,
  },
  disabledBadge: { backgroundColor: palette.mildGray },
  text: { ...typography.captionBold, fontSize: scaleFont(10), textTransform: 'uppercase' },
  disabledText: { color: palette.pure },
});
