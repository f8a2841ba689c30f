import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

/** The rows of the profile screen. */
export const rowStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: scale(16),
    padding: scale(16),
  },
  texts: { flexShrink: 1, gap: scale(4) },
  narrowTexts: { width: '60%', gap: scale(4) },
  title: { ...typography.bodyDemi, flexShrink: 1 },
  text: { ...typography.caption, fontWeight: FontWeight.Book },
});
