import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { LinkButton } from '@/ui/controls/LinkButton';
import { Heading } from '../signIn/Heading';
import { identityStyles } from '../signIn/identityStyles';
import { PasswordResetContainer } from './PasswordResetContainer';

/** Confirms that the reset link is on its way. */
export function CheckYourEmail() {
  return (
    <PasswordResetContainer withoutCancelButton>
      <View style={styles.spaceAbove} />
      <Heading style={styles.centered}>Check Your Email</Heading>
      <ScaledText style={[identityStyles.text, styles.centered]}>
        You will receive an email from us with password reset instructions. If you don’t receive this email,
        contact{' '}
        <LinkButton
          inText
          style={identityStyles.link}
          onPress={() => NavigationService.navigate(Routes.CustomerService())}
        >
          Customer Service
        </LinkButton>{' '}
        for assistance.
      </ScaledText>
      <ActionButton
        color="diminished"
        onPress={() => NavigationService.navigate(Routes.Home())}
        containerStyle={styles.done}
      >
        Done
      </ActionButton>
    </PasswordResetContainer>
  );
}

const styles = StyleSheet.create({
  // Shrinks on a small screen, where it would push the button out of view.
  spaceAbove: { flexGrow: 1, maxHeight: scale(200) },
  centered: { textAlign: 'center' },
  done: { marginTop: scale(32) },
});
