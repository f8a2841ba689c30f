import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

export const pencilSize = { width: scale(12), height: scale(12) };

/** The look that all fitment views share. */
export const fitmentStyles = StyleSheet.create({
  box: {
    padding: scale(8),
    borderWidth: scale(1),
    borderColor: palette.gray,
    borderRadius: scale(4),
    backgroundColor: palette.slightGray,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(6) },
  title: { ...typography.smallDemi, flexShrink: 1 },
  underlined: { textDecorationLine: 'underline' },
  book: { fontWeight: FontWeight.Book },
  note: { ...typography.caption, marginTop: scale(4), fontWeight: FontWeight.Book },
  grayButton: { backgroundColor: palette.lightGray },
});
