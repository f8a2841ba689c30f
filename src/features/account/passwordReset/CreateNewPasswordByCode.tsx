import { useEffect } from 'react';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useActions } from '@/core/store/useActions';
import { reloadGuestData } from '@/core/thunks/identityActions';
import { CreateNewPassword } from './CreateNewPassword';

const actions = { reloadGuestData };

/** Sets a new password after a code from the account's phone was accepted. */
export function CreateNewPasswordByCode() {
  const { email, login, resetPassword } = useRouteParams('PasswordResetByCodeFillInForm');
  const store = useActions(actions);
  // A guest who leaves without signing in must not see a cart that has moved to the account.
  useEffect(() => () => store.reloadGuestData(), [store]);
  return (
    <CreateNewPassword
      email={email}
      resetPassword={(password) => resetPassword({ email, password })}
      login={() => login()}
    />
  );
}
