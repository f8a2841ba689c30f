import { accountScreens } from '@/features/account/screens';
import { createScreenTable } from './createScreenTable';

export const identityScreens = createScreenTable({
  Login: { component: accountScreens.Login },
  SignUp: { component: accountScreens.SignUp },
  PasswordReset: { component: accountScreens.PasswordReset },
  PasswordResetCheckEmail: { component: accountScreens.PasswordResetCheckEmail },
  PasswordResetChooseMethod: { component: accountScreens.PasswordResetChooseMethod },
  PasswordResetEnterCode: { component: accountScreens.PasswordResetEnterCode },
  PasswordResetByCodeFillInForm: { component: accountScreens.PasswordResetByCodeFillInForm },
  PasswordResetByEmailFillInForm: { component: accountScreens.PasswordResetByEmailFillInForm },
});
