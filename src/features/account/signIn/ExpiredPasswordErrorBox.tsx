import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { Icon } from '@/ui/controls/Icon';
import { LinkButton } from '@/ui/controls/LinkButton';
import { RedInfoIcon } from '@/ui/icons/commonIcons';

const title = 'Password Has Expired';

export function ExpiredPasswordErrorBox() {
  const announced = useAnnouncement(title);
  return (
    <View {...announced} style={styles.card}>
      <Icon Image={RedInfoIcon} imageSize={scale(24)} />
      <View style={styles.texts}>
        <ScaledText style={styles.title}>{title}</ScaledText>
        <ScaledText style={typography.small}>
          {
            'Your password has expired. We require a new password once a year to ensure your digital safety. Please\u00a0'
          }
          <LinkButton
            inText
            style={styles.link}
            onPress={() => NavigationService.navigate(Routes.PasswordReset({}))}
          >
            Reset Password
          </LinkButton>
        </ScaledText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: scale(12),
    marginBottom: scale(16),
    padding: scale(16),
    borderWidth: 1,
    borderColor: palette.darkRed,
    borderRadius: scale(8),
  },
  texts: { flex: 1, gap: scale(4) },
  title: { ...typography.bodyBold, color: palette.darkRed },
  link: { ...typography.smallBold, color: palette.darkBlue },
});
