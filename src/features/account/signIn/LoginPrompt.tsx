import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { CenteredButton } from '@/ui/controls/CenteredButton';

interface Props {
  emailToPrefill: string;
  mainText: string;
  clickableText: string;
  /** Read before "Switch To Login". */
  accessibilityLabel?: string;
  closeParentModal?: () => void;
}

/** Says that an e-mail address already has an account, and leads to the sign-in with it. */
export function LoginPrompt({
  emailToPrefill,
  mainText,
  clickableText,
  accessibilityLabel = '',
  closeParentModal,
}: Props) {
  const announced = useAnnouncement(mainText);
  const switchToLogin = () => {
    closeParentModal?.();
    NavigationService.navigate(Routes.Login({ email: emailToPrefill }));
  };
  return (
    <View style={styles.box}>
      <ScaledText {...announced} accessibilityLabel={mainText} style={styles.text}>
        {mainText}
      </ScaledText>
      <CenteredButton
        accessibilityLabel={`${accessibilityLabel} Switch To Login`}
        onPress={switchToLogin}
        style={styles.button}
        textStyle={[styles.text, styles.link]}
      >
        {clickableText}
      </CenteredButton>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    marginBottom: scale(16),
    paddingHorizontal: scale(16),
    paddingTop: scale(12),
    borderRadius: scale(4),
    backgroundColor: palette.lightGray,
  },
  text: { ...typography.small, textAlign: 'center' },
  button: { paddingTop: scale(8), paddingBottom: scale(12) },
  link: { color: palette.mediumBlue, textDecorationLine: 'underline' },
});
