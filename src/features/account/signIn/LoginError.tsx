import {
  AccountDisabledError,
  AccountPermanentlyLockedError,
  BadRequestError,
  ExpiredPasswordError,
  LoginForbiddenError,
  LoginTemporaryNotAllowedError,
} from '@client/contract/errors/typedErrors';
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { useTask } from '@/core/streams/useTask';
import { describeWait } from '@/core/texts/extractErrorMessage';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { WarningCircleIcon } from '@/ui/icons/commonIcons';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import {
  getMessageForUser,
  PasswordResetService,
  VerificationMethod,
} from '../passwordReset/PasswordResetService';
import { AccountDisabledErrorMessage, accountLockedMessage } from './AccountDisabledErrorMessage';
import { identityStyles } from './identityStyles';
import { getWaitTime } from './useLockout';

/** A failed attempt and its address. A text is shown as it is. */
export type LoginFailure = { email: string; error: Error | string };

interface Props {
  failure: LoginFailure;
  /** Replaces the failure when unlocking the account fails too. */
  setFailure: (failure: LoginFailure) => void;
  /** See `useLockout`. */
  secondsLeft: number | undefined;
}

/** Why a sign-in failed, and what the user can do about it. */
export function LoginError({ failure: { email, error }, setFailure, secondsLeft }: Props) {
  const [run, isRedirecting] = useTask();
  const unlockByPhone = () =>
    run(() => PasswordResetService.initiatePasswordReset(email, VerificationMethod.Phone), {
      error: (failure) => setFailure({ email, error: getMessageForUser(failure) ?? failure }),
    });
  return (
    <>
      <Explanation error={error} secondsLeft={secondsLeft} onUnlockPress={unlockByPhone} />
      <LoadingScreen isLoading={isRedirecting} message="Redirecting..." />
    </>
  );
}

type ExplanationProps = Pick<LoginFailure, 'error'> &
  Pick<Props, 'secondsLeft'> & { onUnlockPress: () => void };

function Explanation({ error, secondsLeft, onUnlockPress }: ExplanationProps) {
  if (error instanceof ExpiredPasswordError) return null;
  if (error instanceof LoginTemporaryNotAllowedError) {
    if (secondsLeft === 0) return null;
    // Announced once: the box would announce a plain text again every second.
    return (
      <Notice announcement={getLockoutMessage(getWaitTime(error))}>
        <ScaledText style={styles.noticeText}>{getLockoutMessage(secondsLeft)}</ScaledText>
      </Notice>
    );
  }
  if (error instanceof AccountDisabledError || error instanceof AccountPermanentlyLockedError) {
    return (
      <Notice announcement={accountLockedMessage}>
        <AccountDisabledErrorMessage
          isPermanentlyDisabled={error instanceof AccountPermanentlyLockedError}
          onValidateAccountPress={onUnlockPress}
        />
      </Notice>
    );
  }
  if (error instanceof LoginForbiddenError) return <Notice>{getMessage(error)}</Notice>;
  return <ErrorPlaceholder errorMessage={getMessage(error)} style={identityStyles.errorBox} />;
}

function getMessage(error: LoginFailure['error']): string {
  if (typeof error === 'string') return error;
  return error instanceof BadRequestError
    ? 'Either the User ID or Password is incorrect. Please try again.'
    : 'Something went wrong. Please try again later.';
}

const getLockoutMessage = (seconds: number | undefined) =>
  `Too many failed login attempts. Please wait ${describeWait(seconds)} before logging in again.`;

/** The box announces a plain text by itself; an element needs an `announcement`. */
function Notice({ announcement, children }: { announcement?: string; children: string | ReactElement }) {
  useAnnouncement(announcement);
  return (
    <ErrorPlaceholder
      errorMessage={children}
      Image={WarningCircleIcon}
      iconWidth={scale(24)}
      iconHeight={scale(24)}
      style={[identityStyles.errorBox, styles.notice]}
      textStyle={styles.noticeText}
    />
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'flex-start', backgroundColor: palette.lightGray },
  noticeText: { ...identityStyles.text, flexShrink: 1 },
});
