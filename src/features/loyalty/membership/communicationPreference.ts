import { VelmoraCommunicationPreference } from '@client/contract/customer/loyaltyEnums';

export type Channels = { receiveEmails: boolean; receiveTexts: boolean };

const { EMAIL, TEXT, EMAIL_AND_TEXT } = VelmoraCommunicationPreference;

export const getChannels = (preference: VelmoraCommunicationPreference | undefined): Channels => ({
  receiveEmails: preference === EMAIL || preference === EMAIL_AND_TEXT,
  receiveTexts: preference === TEXT || preference === EMAIL_AND_TEXT,
});

export function getNewCommunicationPreference({ receiveEmails, receiveTexts }: Channels) {
  if (receiveEmails) return receiveTexts ? EMAIL_AND_TEXT : EMAIL;
  return receiveTexts ? TEXT : undefined;
}
