import { StyleSheet } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { homeScreenComponentBottomOffset, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CardLayout } from '@/ui/controls/CardLayout';
import { UserIcon } from '@/ui/icons/accountIcons';

const userIconSize = scale(26);

/** Takes the place of the loyalty cards when the member's profile could not be loaded. */
export const VelmoraAccountError = () => (
  <CardLayout containerStyle={styles.card}>
    <UserIcon width={userIconSize} height={userIconSize} />
    <ScaledText style={styles.title}>Velmora Account Error!</ScaledText>
    <ScaledText style={styles.message}>
      Sorry about the inconvenience. We are unable to get to your account at this time. We hope to be up and
      running soon. Other services are up and running, please continue to browse.
    </ScaledText>
  </CardLayout>
);

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: scale(4),
    marginTop: scale(6),
    marginBottom: homeScreenComponentBottomOffset,
    marginHorizontal: scale(8),
    padding: scale(16),
  },
  title: { ...typography.bodyBold, textAlign: 'center' },
  message: { ...typography.caption, textAlign: 'center' },
});
