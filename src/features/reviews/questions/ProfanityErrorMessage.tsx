import { StyleSheet } from 'react-native';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { scale, shadow } from '@/ui/base/scale';
import { RedWarningIcon } from '@/ui/icons/commonIcons';

const message = 'One or more words were flagged by our profanity/restricted word filter';

export const ProfanityErrorMessage = () => (
  <ErrorPlaceholder
    errorMessage={message}
    accessibilityLabel={message}
    Image={RedWarningIcon}
    iconWidth={scale(24)}
    iconHeight={scale(24)}
    style={styles.card}
    textStyle={styles.text}
  />
);

const styles = StyleSheet.create({
  card: {
    ...shadow,
    marginTop: 0,
    marginBottom: scale(16),
    paddingVertical: scale(10),
    paddingHorizontal: scale(10),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  text: { fontWeight: FontWeight.Demi, color: palette.orvaneVoid },
});
