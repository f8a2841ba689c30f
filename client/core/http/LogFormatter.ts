import { parseJson } from '../util/parseJson';

// Makes records safe to log. None of these functions changes what it is given.

export interface KeyToMask {
  key: string;
  /** Nothing of a text remains; otherwise a long one keeps a few characters at each end. */
  maskEntireValue?: boolean;
  /** Otherwise every key that contains this one is meant. */
  matchWholeKeys?: boolean;
}

/** What the client never logs in full. The first entry that fits a key decides. */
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

/** The pipeline's own records also hide what opens a guest's order, and until when a card is valid. */
export const PIPELINE_KEYS_TO_MASK: typeof GLOBAL_KEYS_TO_MASK = [
  ...GLOBAL_KEYS_TO_MASK,
  'accessKey',
  'expiration',
];

const REDACTED = '<redacted>';
const OMITTED = '<omitted>';

/**
 * A copy without the values of sensitive keys, however deep. A JSON text is read and comes out as a record, as does a
 * list; any other text stays as it is. `exceptions` are keys that are shown after all.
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

/** As `maskValues`, for keys that are in lower case already. */
export function mask(value: unknown, keys: readonly KeyToMask[], exceptions: readonly string[]): unknown {
  // The records of a list have the same few keys, and looking an entry up is most of the work.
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

/** Keeps 15 % of a long text at each end, but never less than 3 characters or more than 10. */
export function partiallyRedactValue(text: string): string {
  const kept = Math.min(Math.max(Math.floor((3 * text.length) / 20), 3), 10);
  return text.length >= 2 * kept + 5 ? `${text.slice(0, kept)}...${text.slice(-kept)}` : REDACTED;
}

/** A copy with the values of these very keys left out, however deep, or with nothing left when `keys` is true. */
export function omitValues(value: unknown, keys: readonly string[] | true): unknown {
  if (value === undefined || value === null || value === '') return value;
  if (keys === true) return OMITTED;
  if (keys.length === 0) return value;
  const names = keys.map((key) => key.toLowerCase());
  return mapRecord(value, (item, key) =>
    names.includes(key.toLowerCase()) ? OMITTED : mapNested(item, (nested) => omitValues(nested, keys)),
  );
}

/** A URL without the id of a login code, which stands in its path, and with the values of its query masked. */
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
  // A loop, as answers can be long: it takes a third of the time of mapping entries.
  const changed: Record<string, unknown> = {};
  for (const key of Object.keys(record)) changed[key] = change((record as Record<string, unknown>)[key], key);
  return changed;
}

function mapNested(value: unknown, change: (nested: unknown) => unknown): unknown {
  if (Array.isArray(value)) return value.map(change);
  return typeof value === 'object' && value !== null ? change(value) : value;
}
