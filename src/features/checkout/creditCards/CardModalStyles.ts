import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { cardShadow, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

/** Shared by the two card modals and the stored payments screen. */
export const cardStyles = StyleSheet.create({
  container: { backgroundColor: palette.pure },
  content: { padding: scale(16) },
  heading: { ...typography.subtitle, marginBottom: scale(8), textAlign: 'center' },
  sectionTitle: { ...typography.bodyDemi, marginBottom: scale(16) },
  billingTitle: { ...typography.bodyBold, marginBottom: scale(16) },
  addressSummary: {
    padding: scale(12),
    paddingLeft: scale(16),
    borderRadius: scale(4),
    backgroundColor: palette.pure,
    ...cardShadow,
  },
  addressText: { fontSize: typography.small.fontSize, lineHeight: scale(22) },
  checkbox: { paddingBottom: scale(8) },
  requiredStep: { marginBottom: scale(12) },
  error: { marginBottom: scale(8) },
});

/** For `ScreenLayout`. */
export const cardLayoutStyle = { container: cardStyles.container, scrollViewContent: cardStyles.content };
