import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

/** What the membership screens share. */
export const flowStyles = StyleSheet.create({
  content: { flexGrow: 1, gap: scale(16), padding: scale(16), paddingTop: scale(24) },
  headline: { ...typography.headline, textAlign: 'center' },
  text: { ...typography.body, textAlign: 'center' },
  error: { marginTop: 0 },
  smallPrint: { ...typography.caption, marginTop: 'auto', textAlign: 'center' },
});
