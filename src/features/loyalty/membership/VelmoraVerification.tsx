import {
  VelmoraFlowType,
  VelmoraPhoneType,
  VelmoraTransferMethod,
} from '@client/contract/customer/loyaltyEnums';
import { VelmoraLinkError } from '@client/contract/errors/typedErrors';
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { logger } from '@/core/api/logger';
import { useUserProfile } from '@/core/api/useUserProfile';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useActions } from '@/core/store/useActions';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import { createProfile, linkProfile, verifyIdentity } from '@/core/thunks/velmoraActions';
import { EnterCode } from '@/features/account/passwordReset/EnterCode';
import type { PrivacyMode } from '@/platform/vendors/RecordingPrivacy';
import { buildErrorMessage } from './buildErrorMessage';
import { JoinVelmoraLayout } from './JoinVelmoraLayout';

const actions = { createProfile, linkProfile, verifyIdentity };

/** Takes the texted code, and creates or links the membership with it. */
export function VelmoraVerification() {
  const { flowType, showSkipButton } = useRouteParams('VelmoraVerification');
  const phone = useUserProfile()?.phone;
  const store = useActions(actions);
  const isInFront = useFocusCheck();
  const [run, isChecking] = useTask();
  const [error, setError] = useState<{ text: string; privacy?: PrivacyMode } | undefined>();
  const clearError = () => setError(undefined);

  const verify = ({ verificationCode }: { verificationCode: string }) => {
    Keyboard.dismiss();
    clearError();
    const becomeMember = () =>
      flowType === VelmoraFlowType.JOIN
        ? store.createProfile({ verificationCode })
        : store.linkProfile({ phoneType: VelmoraPhoneType.MOBILE, verificationCode });
    run(() => toItsEnd(becomeMember().pipe(tap(() => AnalyticsService.trackVelmoraSignUp(flowType)))), {
      next: () => {
        if (isInFront()) NavigationService.navigate(Routes.VelmoraConfirmation({ flowType, showSkipButton }));
      },
      error: (failure) =>
        setError({
          text: buildErrorMessage(failure, phone),
          // This one text holds the phone number.
          privacy: failure instanceof VelmoraLinkError ? 'encrypt' : undefined,
        }),
    });
  };

  const resendCode = () => {
    clearError();
    return store.verifyIdentity({ flowType, transferMethod: VelmoraTransferMethod.MESSAGE }).pipe(
      tap({
        error: (failure) => {
          logger.error('Error verifying identity', failure);
          setError({ text: 'An error occurred while resending the verification code' });
        },
      }),
    );
  };

  return (
    <JoinVelmoraLayout showSkipButton={showSkipButton}>
      <EnterCode
        phone={phone}
        errorMessage={error?.text}
        errorPrivacy={error?.privacy}
        clearError={clearError}
        loading={isChecking}
        triggerVerification={verify}
        resendCode={resendCode}
      />
    </JoinVelmoraLayout>
  );
}
