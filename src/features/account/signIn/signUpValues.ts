import type { CreateUserProfileRequest } from '@client/contract/customer/user';

export const emptySignUpValues = {
  firstName: '',
  lastName: '',
  email1: '',
  password: '',
  phone1: '',
  addressLine1: '',
  addressLine2: '',
  city: '',
  state: '',
  zipCode: '',
  sendEmail: false,
  sendText: false,
  rememberMe: true,
};

export type SignUpValues = typeof emptySignUpValues;

export const toCreateUserProfileRequest = (values: SignUpValues): CreateUserProfileRequest => ({
  firstName: values.firstName,
  lastName: values.lastName,
  logonId: values.email1,
  logonPassword: values.password,
  phone: values.phone1,
  addressLine1: values.addressLine1,
  addressLine2: values.addressLine2,
  city: values.city,
  state: values.state,
  zipCode: values.zipCode,
  receiveEmailPreference: values.sendEmail,
  receiveSMSPreference: values.sendText,
});
