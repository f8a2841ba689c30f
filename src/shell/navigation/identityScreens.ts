import { accountScreens } from '@/features/account/screens';
import { createScreenTable } from './createScreenTable';

export const identityScreens = createScreenTable({
  Login: { component: accountScreens.Login, keepOnReturn: true },
  SignUp: { component: accountScreens.SignUp, keepOnReturn: true },
  PasswordReset: { component: accountScreens.PasswordReset, keepOnReturn: true },
  PasswordResetCheckEmail: { component: accountScreens.PasswordResetCheckEmail, keepOnReturn: true },
  PasswordResetChooseMethod: { component: accountScreens.PasswordResetChooseMethod, keepOnReturn: true },
  PasswordResetEnterCode: { component: accountScreens.PasswordResetEnterCode, keepOnReturn: true },
  PasswordResetByCodeFillInForm: {
    component: accountScreens.PasswordResetByCodeFillInForm,
    keepOnReturn: true,
  },
  PasswordResetByEmailFillInForm: {
    component: accountScreens.PasswordResetByEmailFillInForm,
    keepOnReturn: true,
  },
});
