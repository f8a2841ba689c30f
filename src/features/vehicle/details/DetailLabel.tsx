import { StyleSheet } from 'react-native';
import { Font, FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';

/** The first column of the vehicle's details: as wide in each row, and wider for a user with large text. */
export function DetailLabel({ children }: { children: string }) {
  const fontSizeScaleFactor = useFontSizeScaleFactor();
  return (
    <ScaledText style={[styles.label, { width: scale(75) * fontSizeScaleFactor }]}>{children}</ScaledText>
  );
}

const styles = StyleSheet.create({
  label: {
    paddingVertical: scale(4),
    fontFamily: Font.FuturaPTCond,
    fontSize: scaleFont(14),
    fontWeight: FontWeight.Medium,
    lineHeight: scale(16),
    textTransform: 'uppercase',
    color: palette.mediumVoid,
  },
});
