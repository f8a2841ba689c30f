import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

export const orderDetailsStyles = StyleSheet.create({
  titleStyle: { ...typography.title, marginRight: scale(8), padding: scale(16) },
  itemStyle: { flexDirection: 'row', justifyContent: 'space-between', gap: scale(16), padding: scale(16) },
  labelStyle: { ...typography.bodyDemi, flexShrink: 1, maxWidth: scale(250) },
  valueStyle: { ...typography.body, flexShrink: 1, fontWeight: FontWeight.Medium, textAlign: 'right' },
  inset: { marginHorizontal: scale(16) },
});
