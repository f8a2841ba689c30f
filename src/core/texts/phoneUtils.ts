import { areaCodes, territoryAreaCodes } from './areaCodes';
import { toAsciiDigits } from './toAsciiDigits';

/** Returns the ten digits of a complete number: ten digits, or eleven with the country code, and nothing else. */
const parseComplete = (text: string) => /^(?:1|(?!1))(\d{10})$/.exec(text)?.[1];

/** Splits a number into area code, exchange and line. No area code begins with 0 or 1. */
const toGroups = (digits: string) => /^([2-9]\d\d)(\d{3})(\d{4})$/.exec(digits)?.slice(1);

/** Returns the address that opens the dialer. */
export function getPhoneURI(text: string): string {
  const digits = parseComplete(text);
  return digits ? `tel:+1-${toGroups(digits)?.join('-') ?? digits}` : `tel:${text}`;
}

/** Returns the address that opens the messages app. */
export function getMessageURI(text: string): string {
  const digits = parseComplete(text);
  return digits ? `sms:+1${digits}` : `sms:${text}`;
}

/** Formats a complete number as "(919) 555-0142", and leaves any other text as it is. */
export function getFormattedNational(text: string): string {
  const digits = parseComplete(text);
  if (!digits) return text;
  const [area, exchange, line] = toGroups(digits) ?? [];
  return area ? `(${area}) ${exchange}-${line}` : digits;
}

/** Like `getFormattedNational`, for a store's number, which the API sends as "+19195550142". */
export const formatStorePhone = (text: string): string =>
  getFormattedNational(text.replace(/^\+(1\d{10})$/, '$1'));

/** Digits and punctuation, with anything but digits around them, and perhaps an extension. */
const writtenNumber =
  /^[^\d+]*([\d+][\d\s()[\]./\-\u200b\u2010-\u2015\u2060\u2212]*)(?:(?:ext\.?|[x#,;])\s*\d+)?\D*$/i;
/** A country code has three digits, unless it is one of these. */
const countryCode = /^(?:[17]|2[07]|3[0-469]|4[013-9]|5[1-8]|6[0-6]|8[1246]|9[0-58]|\d{0,3})/;

/** Returns the digits, without the country code, of a number written in any way. */
export function getNonFormattedNational(text: string): string | undefined {
  const written = writtenNumber.exec(toAsciiDigits(text))?.[1] ?? '';
  const digits = written.replace(/\D/g, '');
  // Without "+", a leading 1 is the country code only once ten digits follow it.
  const national = digits.replace(written.startsWith('+') ? countryCode : /^1(?=\d{10})/, '');
  return national.length > 1 ? national : undefined;
}

/** Whether a text is a complete number of the United States, its territories or Canada. */
export function isValidPhoneNumber(text: string): boolean {
  const [area, exchange = ''] = toGroups(parseComplete(text) ?? '') ?? [];
  if (!area) return false;
  return territoryAreaCodes.includes(area) || (areaCodes.includes(area) && /^[2-9]/.test(exchange));
}
