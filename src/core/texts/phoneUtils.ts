// Weighs more than all of the app's own texts, so it is evaluated when a number first needs it.
const library = () => require('libphonenumber-js') as typeof import('libphonenumber-js');

/** The countries and territories that share the country code 1 and that the shop serves. */
const regions: readonly (string | undefined)[] = ['US', 'CA', 'PR', 'GU', 'MP', 'AS', 'VI'];

const parse = (text: string) => library().parsePhoneNumberFromString(text, 'US');

/** Ten digits, or eleven with the country code; no other signs. */
const parseComplete = (text: string) => (/^(1\d{10}|[^1\D]\d{9})$/.test(text) ? parse(text) : undefined);

/** Opens the dialer. */
export function getPhoneURI(text: string): string {
  const number = parseComplete(text)?.formatInternational().replaceAll(' ', '-');
  return `tel:${number ?? text}`;
}

/** Opens the messages. */
export const getMessageURI = (text: string): string => `sms:${parseComplete(text)?.number ?? text}`;

/** "(919) 555-0142"; a text that is no complete number stays as it is. */
export const getFormattedNational = (text: string): string => parseComplete(text)?.formatNational() ?? text;

/** Like `getFormattedNational`, for a store's number, which the API sends as "+19195550142". */
export const formatStorePhone = (text: string): string =>
  getFormattedNational(text.replace(/^\+(1\d{10})$/, '$1'));

/** The digits without the country code, of a number written in any way. */
export const getNonFormattedNational = (text: string): string | undefined => parse(text)?.nationalNumber;

export function isValidPhoneNumber(text: string): boolean {
  const number = parseComplete(text);
  return !!number?.isValid() && regions.includes(number.country);
}
