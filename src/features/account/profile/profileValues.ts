import type { UserProfile } from '@client/contract/customer/user';

export const buildFormData = (profile?: UserProfile) => ({
  firstName: profile?.firstName ?? '',
  lastName: profile?.lastName ?? '',
  phone: profile?.phone ?? '',
  receiveEmailPreference: profile?.receiveEmailPreference === true,
  receiveSMSPreference: profile?.receiveSMSPreference === true,
});

export type ProfileValues = ReturnType<typeof buildFormData>;

export type PreferenceName = 'receiveEmailPreference' | 'receiveSMSPreference';
