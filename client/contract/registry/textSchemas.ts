import { z } from 'zod';

/** Exactly `length` decimal digits. */
export const digitsOfLength = (length: number, text: string) => digitsOfLengthRange(length, length, text);

/** Between `min` and `max` decimal digits, and nothing else. */
export const digitsOfLengthRange = (min: number, max: number, text: string) =>
  /^[0-9]+$/.test(text) && text.length >= min && text.length <= max;

/** Whether a string is a five-digit ZIP code or a ZIP+4 code. */
export const isZipCode = (text: string) => /^[0-9]{5}(-[0-9]{4})?$/.test(text);

const isValidPhoneNumber = (text: string) => digitsOfLength(10, text);

export const PhoneSchema = z
  .string()
  .min(1, 'Missing Phone')
  .refine(isValidPhoneNumber, 'Phone number is not valid');

export const StateSchema = z.string().regex(/^[A-Z]{2}$/, 'State must be a two-letter code');

export const ZipCodeSchema = z
  .string()
  .refine(isZipCode, 'Invalid zip code provided.')
  .meta({ example: '60606 OR 12345-1234' });

/** Validates a "latitude,longitude" string. */
export function validCoordinates(text: string, issues: z.core.$RefinementCtx) {
  const [latitude, longitude] = text.split(',').map(Number);
  if (latitude === undefined || longitude === undefined || Number.isNaN(latitude + longitude)) {
    issues.addIssue({ code: 'custom', message: 'Coordinates are not in a valid format' });
  } else if (Math.abs(latitude) > 90 || Math.abs(longitude) > 180) {
    issues.addIssue({ code: 'custom', message: 'Coordinates are out of range' });
  }
}
