import { lazyFeature } from '@/core/navigation/lazyFeature';

const account = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const accountScreens = {
  Login: account.screen('AccountLogin'),
  SignUp: account.screen('SignUp'),
  PasswordReset: account.screen('EnterEmail'),
  PasswordResetCheckEmail: account.screen('CheckYourEmail'),
  PasswordResetChooseMethod: account.screen('ChooseTextOrCall'),
  PasswordResetEnterCode: account.screen('EnterCode'),
  PasswordResetByCodeFillInForm: account.screen('CreateNewPasswordByCode'),
  PasswordResetByEmailFillInForm: account.screen('CreateNewPasswordByEmail'),
  AddressBook: account.screen('AddressBook'),
  AddressForm: account.screen('AddressFormContainer'),
  PurchaseTerms: account.screen('PurchaseTerms'),
  CustomerService: account.screen('CustomerService'),
  CloseAccount: account.screen('CloseAccount'),
  Info: account.screen('Info'),
  ChangePassword: account.screen('ChangePassword'),
  UserProfile: account.screen('AccountUserProfile'),
};
