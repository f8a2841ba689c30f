import { type ReactElement, useRef, useState } from 'react';
import { tap } from 'rxjs';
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
  const [isLoading, setIsLoading] = useState(false);
  const [errorMessage, setErrorMessage] = useState<string | ReactElement>();
  if (!email || !maskedPhoneNumber || !loginMethod) {
    throw new Error('Either email, phone number or login method was not provided');
  }

  // Not `useTask`: a code that arrives by text message is verified even while another request runs.
  const triggerVerification = ({ verificationCode }: { verificationCode: string }) => {
    setErrorMessage(undefined);
    const login$ = store
      .loginUsingCode({ challengeId: challengeId.current, passwordResetCode: verificationCode, email })
      .pipe(manageIsLoadingFlag(setIsLoading));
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
      manageIsLoadingFlag(setIsLoading),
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
