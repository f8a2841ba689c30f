import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Subscription } from 'rxjs';
import { logger } from '@/core/api/logger';
import { getLockedOutUserEmail } from '@/core/store/identity';
import { useActions } from '@/core/store/useActions';
import { setLockedOutUserEmail } from '@/core/thunks/identityActions';
import { ToastService } from '@/core/toasts/ToastService';
import {
  getMessageForUser,
  PasswordResetService,
  VerificationMethod,
} from '@/features/account/passwordReset/PasswordResetService';
import { AccountDisabledErrorMessage } from '@/features/account/signIn/AccountDisabledErrorMessage';
import { scale } from '@/ui/base/scale';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { useWasEver } from '@/ui/modals/useWasEver';

const actions = { setLockedOutUserEmail };

/** Appears when the server has locked the user's account, and lets them unlock it by phone. */
export function AccountLocked() {
  const email = useSelector(getLockedOutUserEmail);
  const { setLockedOutUserEmail } = useActions(actions);
  const close = () => setLockedOutUserEmail(undefined);

  const unlocking = useRef(Subscription.EMPTY);
  // Once the notice is closed, a late response must not open a screen.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => () => unlocking.current.unsubscribe(), [email]);

  const unlock = () => {
    unlocking.current.unsubscribe();
    unlocking.current = PasswordResetService.initiatePasswordReset(
      email ?? '',
      VerificationMethod.Phone,
    ).subscribe({
      complete: close,
      error: (error) => {
        logger.warn('Could not initiate password reset', error);
        ToastService.showErrorToast(getMessageForUser(error) ?? 'Something went wrong');
        close();
      },
    });
  };
  if (!useWasEver(!!email)) return null;
  return (
    <InformativeModal
      isVisible={!!email}
      title="Account locked"
      message={
        <View style={styles.message}>
          <AccountDisabledErrorMessage onValidateAccountPress={unlock} onCustomerCarePress={close} />
        </View>
      }
      onClose={close}
    />
  );
}

const styles = StyleSheet.create({ message: { marginHorizontal: scale(8), marginBottom: scale(8) } });
