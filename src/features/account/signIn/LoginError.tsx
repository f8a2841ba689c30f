import {
  AccountDisabledError,
  AccountPermanentlyLockedError,
  BadRequestError,
  ExpiredPasswordError,
  LoginForbiddenError,
  LoginTemporaryNotAllowedError,
} from '@client/contract/errors/typedErrors';
import { type ReactElement, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { useTask } from '@/core/streams/useTask';
import { describeWait } from '@/core/texts/extractErrorMessage';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { WarningCircleIcon } from '@/ui/icons/commonIcons';
import { emptyUnmountStyle } from '@/ui/screen/Loading';
import {
  AccountNotFoundError,
  MissingPhoneNumberError,
  PasswordResetService,
  VerificationMethod,
} from '../passwordReset/PasswordResetService';
import { AccountDisabledErrorMessage, accountLockedMessage } from './AccountDisabledErrorMessage';
import { identityStyles } from './identityStyles';

/** A text is shown as it is. */
export type LoginFailure = Error | string;

export type LoadingProps = { isLoading: boolean; message?: string; noUnmountStyle?: ViewStyle };

type LoginErrorProps = {
  /** The address of the attempt that failed. */
  email: string;
  error: LoginFailure;
  setError: (error: LoginFailure) => void;
  setLoadingProps: (props: LoadingProps) => void;
  setDisabledLoginButton: (isDisabled: boolean) => void;
};

/** Why a sign-in failed, and what the user can do about it. */
export function LoginError({
  email,
  error,
  setError,
  setLoadingProps,
  setDisabledLoginButton,
}: LoginErrorProps) {
  const [run] = useTask();
  const showOverlay = (isLoading: boolean) =>
    setLoadingProps({ isLoading, message: 'Redirecting...', noUnmountStyle: emptyUnmountStyle });
  const unlockByPhone = () =>
    run(
      () =>
        PasswordResetService.initiatePasswordReset(email, VerificationMethod.Phone).pipe(
          manageIsLoadingFlag(showOverlay),
        ),
      {
        error: (failure) => {
          const isForUser =
            failure instanceof AccountNotFoundError || failure instanceof MissingPhoneNumberError;
          setError(isForUser ? failure.message : failure);
        },
      },
    );

  if (error instanceof ExpiredPasswordError) return null;
  if (error instanceof LoginTemporaryNotAllowedError) {
    return <Lockout waitTime={getWaitTime(error)} onLockChange={setDisabledLoginButton} />;
  }
  if (error instanceof AccountDisabledError || error instanceof AccountPermanentlyLockedError) {
    return (
      <Notice announcement={accountLockedMessage}>
        <AccountDisabledErrorMessage
          isPermanentlyDisabled={error instanceof AccountPermanentlyLockedError}
          onValidateAccountPress={unlockByPhone}
        />
      </Notice>
    );
  }
  if (error instanceof LoginForbiddenError) return <Notice>{getMessage(error)}</Notice>;
  return <ErrorPlaceholder errorMessage={getMessage(error)} style={identityStyles.errorBox} />;
}

function getMessage(error: LoginFailure): string {
  if (typeof error === 'string') return error;
  return error instanceof BadRequestError
    ? 'Either the User ID or Password is incorrect. Please try again.'
    : 'Something went wrong. Please try again later.';
}

const getWaitTime = ({ data }: LoginTemporaryNotAllowedError) =>
  (data as { waitTime?: number } | undefined)?.waitTime;

const getLockoutMessage = (seconds: number | undefined) =>
  `Too many failed login attempts. Please wait ${describeWait(seconds)} before logging in again.`;

/** Counts down the seconds until the next attempt, and holds the lock until then. */
function Lockout({
  waitTime,
  onLockChange,
}: {
  waitTime?: number;
  onLockChange: (isLocked: boolean) => void;
}) {
  const [countdown, setCountdown] = useState(Number.isFinite(waitTime) ? waitTime : undefined);
  const [endsAt] = useState(() => Date.now() + 1000 * (waitTime ?? 0));
  const isLocked = countdown !== undefined && countdown > 0;
  useLayoutEffect(() => {
    if (!isLocked) return undefined;
    onLockChange(true);
    return () => onLockChange(false);
  }, [isLocked, onLockChange]);
  useEffect(() => {
    if (!isLocked) return undefined;
    // By the clock, because a phone stops the timer while the app is in the background.
    const timer = setInterval(() => setCountdown(Math.round((endsAt - Date.now()) / 1000)), 1000);
    return () => clearInterval(timer);
  }, [isLocked, endsAt]);

  if (countdown !== undefined && !isLocked) return null;
  // Announced once: the box would announce a plain text again every second.
  return (
    <Notice announcement={getLockoutMessage(waitTime)}>
      <ScaledText style={styles.noticeText}>{getLockoutMessage(countdown)}</ScaledText>
    </Notice>
  );
}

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
