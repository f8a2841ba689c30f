import { type ReactElement, useRef, useState } from 'react';
import { finalize, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useActions } from '@/core/store/useActions';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { useCleanup } from '@/core/streams/useCleanup';
import { loginUsingCode } from '@/core/thunks/identityActions';
import { describeCodeError } from './describeCodeError';
import { EnterCode, type LoginMethod } from './EnterCode';
import { PasswordResetContainer } from './PasswordResetContainer';

const actions = { loginUsingCode };

/** Verifies the code of a password reset by phone. */
export function EnterCodeScreen() {
  const { email, maskedPhoneNumber, loginMethod, ...params } = useRouteParams('PasswordResetEnterCode');
  const store = useActions(actions);
  const cleanup = useCleanup();
  const challengeId = useRef(params.challengeId);
  const [codesUnderWay] = useState(() => new Set<string>());
  const [runningRequests, setRunningRequests] = useState(0);
  const [errorMessage, setErrorMessage] = useState<string | ReactElement>();
  if (!email || !maskedPhoneNumber || !loginMethod) {
    throw new Error('Either email, phone number or login method was not provided');
  }

  const countRequest = (isRunning: boolean) => setRunningRequests((count) => count + (isRunning ? 1 : -1));

  // Not `useTask`: a code that arrives by text message is verified even while another request runs.
  const triggerVerification = ({ verificationCode: code }: { verificationCode: string }) => {
    // Sent twice, a wrong code costs two attempts, and a right one is refused the second time.
    if (codesUnderWay.has(code)) return;
    codesUnderWay.add(code);
    setErrorMessage(undefined);
    const login$ = store
      .loginUsingCode({ challengeId: challengeId.current, passwordResetCode: code, email })
      .pipe(
        manageIsLoadingFlag(countRequest),
        finalize(() => codesUnderWay.delete(code)),
      );
    cleanup.add(
      login$.subscribe({
        next: ({ login, resetPassword }) =>
          NavigationService.navigate(Routes.PasswordResetByCodeFillInForm({ email, login, resetPassword })),
        error: (error) => {
          logger.error('Error verifying code', { error });
          setErrorMessage(describeCodeError(error));
        },
      }),
    );
  };

  const resendCode = (transferMethod: LoginMethod) => {
    setErrorMessage(undefined);
    return APIClient.auth.getLoginCode({ logonId: email, transferMethod }).pipe(
      manageIsLoadingFlag(countRequest),
      tap({
        next: (challenge) => {
          challengeId.current = challenge.challengeId;
        },
        error: (error) => {
          logger.error('Error re-sending code', { error });
          setErrorMessage('Failed to re-send code');
        },
      }),
    );
  };

  const isLoading = runningRequests > 0;
  return (
    <PasswordResetContainer isLoading={isLoading}>
      <EnterCode
        phone={maskedPhoneNumber}
        phoneIsMasked
        initialLoginMethod={loginMethod}
        resetViaPhoneAvailable
        loading={isLoading}
        errorMessage={errorMessage}
        triggerVerification={triggerVerification}
        resendCode={resendCode}
      />
    </PasswordResetContainer>
  );
}
