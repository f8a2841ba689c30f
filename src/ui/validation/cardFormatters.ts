import dayjs from 'dayjs';
import { cardLibrary } from './cardLibrary';
import type { FieldFormatter } from './FieldFormatter';

export const defaultCvcLength = 3;

/** Returns a text's digits, or undefined if it has none. */
const extractDigits = (text: string) => text.replace(/\D/g, '') || undefined;

/** Returns the brand that a card number starts with: its digit groups, number length and code length. */
export const getBrand = (digits: string) => cardLibrary().number(digits).card ?? undefined;

/** Returns "visa", "american-express" and so on, or "" while the number doesn't identify a brand. */
export const determineCcBrand = (text: string) => getBrand(text)?.type ?? '';

// Card number

/** Inserts a space after each of the positions, as long as something follows. */
const insertSpaces = (text: string, gaps: readonly number[]) =>
  [0, ...gaps]
    .map((gap, index) => text.slice(gap, gaps[index]))
    .filter((group) => group)
    .join(' ');

export function formatCardNumber(text: string) {
  const digits = extractDigits(text) ?? '';
  return insertSpaces(digits, getBrand(digits)?.gaps ?? []);
}

export function restrictCardNumber(text: string) {
  const digits = extractDigits(text) ?? '';
  const lengths = getBrand(digits)?.lengths;
  return lengths ? digits.slice(0, Math.max(...lengths)) : digits;
}

/** Keeps the digits and shows them in the brand's groups. */
export const cardNumberFormatter: FieldFormatter = {
  internalToVisual: formatCardNumber,
  visualToInternal: restrictCardNumber,
};

/** Keeps the last four characters. */
export const maskCardNumber = (text: string) => text.replace(/.(?=.{4})/gs, 'X');

// Expiry date

/** "5/2027", pasted or filled in by the phone. Nobody can type it: the year would be cut after each key. */
const fullExpirationDate = /^\D*(\d{1,2})\D+20(\d\d)\D*$/;

/** "08/27" with its month, or a digit of that, deleted: the next digits belong before the slash. */
const openMonth = /^[01]?\/\d{1,2}$/;

/** Formats the text typed so far as "MM/YY". */
export function formatExpirationDateInput(text: string) {
  const [, month, year] = fullExpirationDate.exec(text) ?? [];
  if (month && year) return `${month.padStart(2, '0')}/${year}`;
  if (openMonth.test(text)) return text;
  const typed = extractDigits(text) ?? '';
  const needsZero = Number(typed[0]) > 1 || Number(typed.slice(0, 2)) > 12;
  const digits = needsZero ? `0${typed}` : typed;
  return digits.length <= 2 ? digits : `${digits.slice(0, 2)}/${digits.slice(2, 4)}`;
}

export const expirationDateFormatter: FieldFormatter = {
  internalToVisual: formatExpirationDateInput,
  visualToInternal: formatExpirationDateInput,
};

type Expiry = { expireMonth: number; expireYear: number };

/** Reads "MM/YYYY", and "MM/YY" as a year of this century. */
export function formatCardExpirationDate(text: string): Expiry {
  const [expireMonth = Number.NaN, year = Number.NaN] = text.split('/').map(Number);
  return { expireMonth, expireYear: year < 100 ? 2000 + year : year };
}

/** "03/27" */
export const formatExpirationDateMM = (month: number, year: number) =>
  `${String(month).padStart(2, '0')}/${String(year).slice(-2)}`;

/** "March 2027" */
export const formatExpirationDateMMMM = (month: number, year: number) =>
  `${dayjs(new Date(2000, month - 1)).format('MMMM')} ${year}`;

/** A card can be used up to the end of its last month. */
export function isCardExpired({ expireMonth, expireYear }: Expiry) {
  const now = dayjs();
  return expireYear < now.year() || (expireYear === now.year() && expireMonth < now.month() + 1);
}

// Security code

const formatCvc = (text: string, length: number) => (extractDigits(text) ?? '').slice(0, length);

export const cvcFormatterForLength = (length: number): FieldFormatter => ({
  internalToVisual: (value) => formatCvc(value, length),
  visualToInternal: (text) => formatCvc(text, length),
});
