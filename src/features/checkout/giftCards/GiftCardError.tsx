import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { getAppConfigUrl } from '@/core/store/config';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { Link } from '@/ui/base/Link';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { cardShadow, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { RedWarningIcon } from '@/ui/icons/commonIcons';

const warningIconSize = scale(24);
const getContactUrl = getAppConfigUrl(ReferenceKey.CONTACT_US);

interface Props {
  errorMessage: string;
  showContactUsLink?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The error box of the gift card screens. */
export function GiftCardError({ errorMessage, showContactUsLink = false, containerStyle }: Props) {
  const contactUrl = useSelector(getContactUrl);
  // The placeholder announces only plain texts.
  useAnnouncement(errorMessage);
  return (
    <ErrorPlaceholder
      accessibilityLabel={errorMessage}
      Image={RedWarningIcon}
      iconWidth={warningIconSize}
      iconHeight={warningIconSize}
      style={[styles.card, containerStyle]}
      errorMessage={
        <View style={styles.texts}>
          <ScaledText style={typography.bodyDemi}>{errorMessage}</ScaledText>
          {showContactUsLink && (
            <ScaledText style={styles.contact}>
              {'Please\u00a0'}
              <Link underlined href={contactUrl} style={styles.contact}>
                Contact Us
              </Link>
              {'\u00a0for assistance.'}
            </ScaledText>
          )}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  card: {
    ...cardShadow,
    marginTop: 0,
    marginBottom: scale(16),
    paddingHorizontal: scale(10),
    paddingVertical: scale(10),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  texts: { flex: 1 },
  contact: { ...typography.small, lineHeight: scale(22) },
});
