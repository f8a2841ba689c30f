import { isEqual } from '@client/core/util/isEqual';
import dayjs, { type Dayjs } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { isValidPhoneNumber } from '@/core/texts/phoneUtils';
import { defaultCvcLength, determineCcBrand } from './cardFormatters';
import { cardLibrary } from './cardLibrary';
import { supportedPaymentMethods } from './cardUtils';
import type { FieldValidator } from './FieldValidator';
import { isZipCode, isZipCodeInState } from './zipDirectory';

const DEFAULT_LABEL = 'This field';
const SPECIAL_CHARACTERS = 'Special characters are not allowed';

/** Creates a text validator; a missing value counts as "". */
const check =
  (message: string, passes: (text: string) => boolean): FieldValidator =>
  (text = '') =>
    passes(text) ? undefined : message;

const isBlank = (text: string) => text !== '' && text.trim() === '';

// Values

export const expectedValueValidator = (expected?: string): FieldValidator =>
  check(`Expected value is ${expected}`, (text) => !expected || text === expected);

/** Also for a checkbox that has to be ticked. Blanks pass: see `isNonEmpty`. */
export const isRequired =
  (label = DEFAULT_LABEL): FieldValidator<unknown> =>
  (value) =>
    value ? undefined : `${label} is required`;

export const isNonEmpty = (label = DEFAULT_LABEL) =>
  check(`${label} is required`, (text) => text.trim() !== '');

export const isEqualValidator =
  (expected: unknown, message: string): FieldValidator<unknown> =>
  (value) =>
    isEqual(value, expected) ? undefined : message;

// Texts

export const minimumLengthOf = (length: number) =>
  check(`Needs to be at least ${length} characters.`, (text) => text.length >= length);

export const maximumLengthOf = (length: number) =>
  check(`Can't be more than ${length} characters`, (text) => text.length <= length);

export const hasValidLength = (label: string, minimum: number, maximum: number) =>
  check(`Please provide a valid ${label}.`, (text) => text.length >= minimum && text.length <= maximum);

export const numeric = (label: string) =>
  check(`Please enter a valid ${label}.`, (text) => /^\d+$/.test(text));

export const alphaNumeric = (allowHyphens = false) =>
  allowHyphens
    ? check('Only alphanumeric and hyphens allowed.', (text) => /^[a-z\d-]*$/i.test(text))
    : check('No special characters allowed.', (text) => /^[a-z\d]*$/i.test(text));

export const priceValidator = (label: string) =>
  check(`Please enter a valid ${label}`, (text) => Number(text) > 0);

// Dates

/** Parses a date. "MM/DD/YYYY" also accepts "1/5/2027"; impossible dates such as 31 February are rejected. */
function readDate(text: string, format: string): Dayjs | undefined {
  dayjs.extend(customParseFormat);
  // Two-letter tokens require two digits; single letters accept one or two.
  const date = dayjs(text, format.replace(/\b([MD])\1\b/g, '$1'));
  // The library rolls a day that the month lacks over into the next month.
  const numbers = (written: string) => written.match(/\d+/g)?.map(Number);
  return date.isValid() && isEqual(numbers(text), numbers(date.format(format))) ? date : undefined;
}

const dateCheck = (message: string, format: string, passes: (date: Dayjs) => boolean) =>
  check(message, (text) => {
    const date = readDate(text, format);
    return !!date && passes(date);
  });

export const dateValidator = (label: string, format: string) =>
  dateCheck(`Please enter a valid ${label}`, format, () => true);

type Instant = Date | Dayjs;

/** The limit itself passes. */
export const dateBeforeValidator = (message: string, format: string, limit: Instant) =>
  dateCheck(message, format, (date) => date.valueOf() <= limit.valueOf());

/** The limit itself passes. */
export const dateAfterValidator = (message: string, format: string, limit: Instant) =>
  dateCheck(message, format, (date) => date.valueOf() >= limit.valueOf());

// Addresses

/** `state` is a two-letter code, as in `stateValidator`. */
export const zipCodeInStateValidator =
  (state?: string): FieldValidator =>
  (zipCode = '') => {
    if (!isZipCode(zipCode)) return 'Please enter a valid ZIP code.';
    return state && !isZipCodeInState(zipCode, state) ? 'The ZIP code does not match the state.' : undefined;
  };

/** An incomplete ZIP code matches every state: its own field reports that error. */
export const stateValidator = (zipCode = '') =>
  check(
    'The state does not match the ZIP code.',
    (state) => !state || !isZipCode(zipCode) || isZipCodeInState(zipCode, state),
  );

const isValidAddressField = (text: string) => /^[a-z\d ',.#&+-]*$/i.test(text) && !isBlank(text);

export const addressFieldValidator = (message = SPECIAL_CHARACTERS) => check(message, isValidAddressField);

// People

const mailAddress =
  /^[a-z\d!#$%&'*+/=?^_`{|}~-]+(\.[a-z\d!#$%&'*+/=?^_`{|}~-]+)*@([a-z\d]([a-z\d-]*[a-z\d])?\.)+[a-z]{2,}$/i;

export const isValidEmail = (text: string) => text.trim().length <= 254 && mailAddress.test(text.trim());

export const emailValidator: FieldValidator = (text) => {
  if (!text) return 'Email is required';
  return isValidEmail(text) ? undefined : 'Not a valid email format';
};

/** For the digits that the phone field stores. */
export const phoneValidator = check('Please enter a valid phone number.', isValidPhoneNumber);

/** A name may contain hyphens, but not apostrophes. */
const isValidName = (text: string) => !/[!-,./:-@[\]^-`{-~\d]/.test(text) && !isBlank(text);

export const nameValidator = (message = SPECIAL_CHARACTERS) => check(message, isValidName);

// Passwords and codes

/** Returns which password rules the text meets, ignoring surrounding whitespace. */
export function passwordValidation(text = '') {
  const password = text.trim();
  return {
    length: password.length >= 6,
    atLeastOneNumber: /\d/.test(password),
    atLeastOneLetter: /[a-z]/i.test(password),
    // Every ASCII symbol except the backslash.
    atLeastOneSpecialChar: /[!-/:-@[\]^-`{-~]/.test(password),
    noRepetitiveSymbols: !/(.)\1{3}/su.test(password),
  };
}

export type PasswordChecks = ReturnType<typeof passwordValidation>;

const passwordPassesAllValidation = (text?: string) =>
  Object.values(passwordValidation(text)).every((isMet) => isMet);

export const isValidPasswordValidator = (label = DEFAULT_LABEL) =>
  check(`${label} has not met requirements`, passwordPassesAllValidation);

export const PhoneVerificationCodeValidator = check(
  'Please ensure you’ve entered the correct 6 digit verification code.',
  (text) => /^\d{6}$/.test(text),
);

// Payment cards

export const isValidCardNumber = check(
  'Please enter a valid card number',
  (text) => cardLibrary().number(text).isValid,
);

/** Passes while the number doesn't identify a brand yet. */
export const isSupportedPaymentMethod = check('This payment method is not currently supported', (text) => {
  const brand = determineCcBrand(text);
  return !brand || supportedPaymentMethods.includes(brand);
});

export const isValidCardExpirationDate = check(
  'Please enter a valid expiration date',
  (text) => cardLibrary().expirationDate(text).isValid,
);

export const isValidCVV = (length = defaultCvcLength) =>
  check('Please enter a valid CVV/CVC code', (text) => cardLibrary().cvv(text, length).isValid);
