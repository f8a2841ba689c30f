import { StyleSheet } from 'react-native';
import { Font } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';

/** The label column of the vehicle's details: one width for all rows, which grows with the text size. */
export function DetailLabel({ children }: { children: string }) {
  const fontSizeScaleFactor = useFontSizeScaleFactor();
  return (
    <ScaledText style={[styles.label, { width: scale(75) * fontSizeScaleFactor }]}>{children}</ScaledText>
  );
}

const styles = StyleSheet.create({
  label: {
    ...typography.small,
    paddingVertical: scale(4),
    fontFamily: Font.FuturaPTCond,
    lineHeight: scale(16),
    textTransform: 'uppercase',
    color: palette.mediumVoid,
  },
});
