import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

/** What the screens of sign-in, sign-up and password reset have in common. */
export const identityStyles = StyleSheet.create({
  heading: { ...typography.headline, fontWeight: FontWeight.Demi, marginBottom: scale(16) },
  text: { ...typography.body, fontWeight: FontWeight.Book },
  /** For a link inside a text. */
  link: { ...typography.bodyDemi, textDecorationLine: 'underline' },
  errorBox: { marginTop: 0, marginBottom: scale(16) },
  submit: { marginTop: scale(16) },
  page: { backgroundColor: palette.pure },
  pageContent: { flexGrow: 1, padding: scale(16) },
});

/** The `style` of their `ScreenLayout`. */
export const identityPageStyle = {
  container: identityStyles.page,
  scrollViewContent: identityStyles.pageContent,
};
