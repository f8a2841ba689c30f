import type { AddressInput } from '../../contract/customer/address';
import type { ParseFailure } from './getErrorFromParse';

// `AddressInputSchema` without the schema library, which the app would carry for this one check. The test holds
// the two to the same results.

interface FieldRule {
  type: 'string' | 'boolean';
  isOptional?: boolean;
  /** Returns the message for a text that is not valid. */
  check?: (text: string) => string | undefined;
}

const text: FieldRule = { type: 'string' };
const optionalText: FieldRule = { ...text, isOptional: true };

const rules: Record<keyof AddressInput, FieldRule> = {
  firstName: text,
  lastName: text,
  addressType: optionalText,
  addressLine1: text,
  addressLine2: optionalText,
  city: text,
  state: {
    ...text,
    check: (state) => (/^[A-Z]{2}$/.test(state) ? undefined : 'State must be a two-letter code'),
  },
  country: optionalText,
  zipCode: text,
  email1: optionalText,
  phone1: { ...optionalText, check: checkPhone },
  phone1Type: optionalText,
  isDefaultUserAddress: { type: 'boolean' },
  isPayPalAddress: { type: 'boolean' },
};

/** Validates an address, and keeps only the fields that the API takes. */
export function parseAddressInput(address: object): { success: true; data: AddressInput } | ParseFailure {
  const data: Record<string, unknown> = {};
  const issues = [];
  for (const [field, rule] of Object.entries(rules)) {
    const value: unknown = Reflect.get(address, field);
    const message = checkField(value, rule);
    if (message) issues.push({ path: [field], message });
    else if (field in address) data[field] = value;
  }
  return issues.length
    ? { success: false, error: { issues } }
    : { success: true, data: data as AddressInput };
}

function checkField(value: unknown, { type, isOptional, check }: FieldRule) {
  if (value === undefined && isOptional) return undefined;
  const received = value === null ? 'null' : typeof value;
  if (received !== type) return `Invalid input: expected ${type}, received ${received}`;
  return typeof value === 'string' ? check?.(value) : undefined;
}

function checkPhone(phone: string) {
  if (!phone) return 'Missing Phone';
  return isPhone(phone) ? undefined : 'Phone number is not valid';
}

export const isPhone = (phone: string) => /^[0-9]{10}$/.test(phone);
