import type { HttpConfig } from '../../contract/registry/http';
import { parseJson } from '../util/parseJson';

// Makes objects safe to log. None of these functions mutates its input.

export interface KeyToMask {
  key: string;
  /** Masks the whole string. Otherwise a long one keeps a few characters at each end. */
  maskEntireValue?: boolean;
  /** Matches only this exact key. Otherwise every key that contains it matches. */
  matchWholeKeys?: boolean;
}

/** The keys whose values are never logged in full. The first matching entry wins. */
export const GLOBAL_KEYS_TO_MASK: readonly (string | KeyToMask)[] = [
  { key: 'password', maskEntireValue: true },
  { key: 'cookie', matchWholeKeys: true },
  'set-cookie',
  'access_token',
  'x-api-key',
  'api_key',
  'apikey',
  'client_secret',
  'Authorization',
  'x-set-authorization',
  'x-pricing-token',
  'x-lb-token',
  'authCookie',
  'token',
  'transactionId',
  'giftCardNumber',
  'giftCardPin',
  'krypto',
  'cvcNumber',
  'cardNumber',
  { key: 'pin', maskEntireValue: true },
  'applePayData',
  'transactionIdentifier',
  'signature',
  'publicKeyHash',
  'ephemeralPublicKey',
  'validationCode',
  'resetKey',
  'challengeId',
  'challengeRequestId',
  'verificationCode',
  'base64_encoded_string',
];

/**
 * The pipeline's own log also hides a card's expiry, the header with the request id, which it logs by itself, and what opens
 * a guest's order: its access keys, or the e-mail address (also as logon id) and last name beside its number.
 */
export const PIPELINE_KEYS_TO_MASK: typeof GLOBAL_KEYS_TO_MASK = [
  ...GLOBAL_KEYS_TO_MASK,
  'accessKey',
  { key: 'email', maskEntireValue: true },
  { key: 'logonId', maskEntireValue: true },
  { key: 'lastName', maskEntireValue: true },
  'expiration',
  { key: 'orv-b2c-requestId', maskEntireValue: true },
];

const REDACTED = '<redacted>';
const OMITTED = '<omitted>';

/**
 * Returns a copy with the values of sensitive keys masked, at any depth. JSON strings are parsed; they and
 * arrays become objects. Other strings are unchanged. Keys in `exceptions` are not masked.
 */
export function maskValues(
  value: unknown,
  keysToMask: readonly (string | KeyToMask)[],
  exceptions: readonly string[] = [],
): unknown {
  return mask(
    value,
    keysToMask.map((entry) => {
      const { key, ...flags } = typeof entry === 'string' ? { key: entry } : entry;
      return { key: key.toLowerCase(), ...flags };
    }),
    exceptions,
  );
}

/** Like `maskValues`, for keys that are already in lower case. */
export function mask(value: unknown, keys: readonly KeyToMask[], exceptions: readonly string[]): unknown {
  // The items of a list share the same few keys, and looking up an entry is most of the work.
  const entries = new Map<string, KeyToMask | undefined>();
  const findEntry = (key: string) => {
    if (!entries.has(key)) {
      entries.set(key, exceptions.includes(key) ? undefined : keys.find((entry) => matches(entry, key)));
    }
    return entries.get(key);
  };
  const walk = (nested: unknown): unknown =>
    mapRecord(nested, (item, key) => {
      if (!item) return item;
      const entry = findEntry(key);
      if (!entry) return mapNested(item, walk);
      return typeof item === 'string' && !entry.maskEntireValue ? partiallyRedactValue(item) : REDACTED;
    });
  return walk(value);
}

export function matches({ key, matchWholeKeys }: KeyToMask, recordKey: string): boolean {
  const name = recordKey.toLowerCase();
  return matchWholeKeys ? name === key : name.includes(key);
}

/** Keeps 15% of a long string at each end, but at least 3 characters and at most 10. */
export function partiallyRedactValue(text: string): string {
  const kept = Math.min(Math.max(Math.floor((3 * text.length) / 20), 3), 10);
  return text.length >= 2 * kept + 5 ? `${text.slice(0, kept)}...${text.slice(-kept)}` : REDACTED;
}

/** Returns a request's id, masked if it is secret. */
export const getLoggableId = ({ headers, hasSecretId }: HttpConfig): string | undefined =>
  hasSecretId ? REDACTED : (headers?.['orv-b2c-requestId'] ?? undefined);

/** Returns a copy with the values of these keys omitted, at any depth. `true` omits the whole value. */
export function omitValues(value: unknown, keys: readonly string[] | true): unknown {
  if (value === undefined || value === null || value === '') return value;
  if (keys === true) return OMITTED;
  if (keys.length === 0) return value;
  const names = keys.map((key) => key.toLowerCase());
  return mapRecord(value, (item, key) =>
    names.includes(key.toLowerCase()) ? OMITTED : mapNested(item, (nested) => omitValues(nested, keys)),
  );
}

/** Masks a URL's query values, and the id of a login code in its path. */
export function maskUrl(url: string): string {
  // The value is optional so that a long text without "=" is consumed once, not rescanned from each of its characters.
  return url
    .replace(/(\/user\/challengeResponse\/)[^/?#]+/, `$1${REDACTED}`)
    .replace(/([^?&=#]+)(?:=([^&#]+))?/g, (match, name: string, value: string | undefined) => {
      if (value === undefined) return match;
      const masked = maskValues({ [name]: value }, PIPELINE_KEYS_TO_MASK) as Record<string, string>;
      return `${name}=${masked[name]}`;
    });
}

function mapRecord(value: unknown, change: (item: unknown, key: string) => unknown): unknown {
  const record = typeof value === 'string' ? parseJson(value) : value;
  if (typeof record !== 'object' || record === null) return value;
  // Responses can be long, and a loop takes a third of the time of mapping entries.
  const changed: Record<string, unknown> = {};
  for (const key of Object.keys(record)) changed[key] = change((record as Record<string, unknown>)[key], key);
  return changed;
}

function mapNested(value: unknown, change: (nested: unknown) => unknown): unknown {
  if (Array.isArray(value)) return value.map(change);
  return typeof value === 'object' && value !== null ? change(value) : value;
}
