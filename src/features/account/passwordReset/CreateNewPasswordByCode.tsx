import { useRouteParams } from '@/core/navigation/useRouteParams';
import { CreateNewPassword } from './CreateNewPassword';

/** Sets a new password after a code from the account's phone was accepted. */
export function CreateNewPasswordByCode() {
  const { email, login, resetPassword } = useRouteParams('PasswordResetByCodeFillInForm');
  return (
    <CreateNewPassword
      email={email}
      resetPassword={(password) => resetPassword({ email, password })}
      login={() => login()}
    />
  );
}
