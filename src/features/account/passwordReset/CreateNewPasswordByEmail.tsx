import { AccountPermanentlyLockedError, BadRequestError } from '@client/contract/errors/typedErrors';
import { tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useActions } from '@/core/store/useActions';
import { login } from '@/core/thunks/identityActions';
import { CreateNewPassword } from './CreateNewPassword';

const actions = { login };

/** Sets a new password with the key of an e-mailed link. */
export function CreateNewPasswordByEmail() {
  const { email, resetKey } = useRouteParams('PasswordResetByEmailFillInForm');
  const store = useActions(actions);
  return (
    <CreateNewPassword
      email={email}
      resetPassword={(logonPassword) =>
        APIClient.user.resetPasswordByEmail({ email, resetKey, logonPassword })
      }
      login={(password) =>
        store.login({ email, password }).pipe(tap(() => AnalyticsService.trackLogin(email)))
      }
      describeLoginError={describeLoginError}
    />
  );
}

function describeLoginError(error: Error) {
  if (error instanceof BadRequestError) return 'We could not authenticate you successfully.';
  if (error instanceof AccountPermanentlyLockedError) {
    return 'Your account has been locked. To unlock it, please contact customer support';
  }
  return error;
}
