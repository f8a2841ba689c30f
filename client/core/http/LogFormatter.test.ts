import { runInNewContext } from 'node:vm';
import { GLOBAL_KEYS_TO_MASK, maskUrl, maskValues, omitValues } from './LogFormatter';

const long = 'Bearer '.padEnd(1007, 'x');

it.each<[value: unknown, masked: unknown]>([
  [
    { password: long, logonPassword: '' },
    { password: '<redacted>', logonPassword: '' },
  ],
  [{ Authorization: long }, { Authorization: 'Bearer xxx...xxxxxxxxxx' }],
  [
    { token: '0123456789', TOKEN2: '0123456789a', cardNumber: '4111111111111234' },
    { token: '<redacted>', TOKEN2: '012...89a', cardNumber: '411...234' },
  ],
  // The first matching entry wins: "token" comes before "pin", "password" before "token".
  [
    { pinToken: '0123456789a', passwordToken: '0123456789a' },
    { pinToken: '012...89a', passwordToken: '<redacted>' },
  ],
  [
    { COOKIE: '0123456789a', authcookie: '0123456789a' },
    { COOKIE: '012...89a', authcookie: '012...89a' },
  ],
  [{ cookies: 'kept' }, { cookies: 'kept' }],
  [
    { 'set-cookie': ['a'], token: { a: 1 }, pin: 1234, pinned: false },
    { 'set-cookie': '<redacted>', token: '<redacted>', pin: '<redacted>', pinned: false },
  ],
  ['{"card":{"cvcNumber":"123"}}', { card: { cvcNumber: '<redacted>' } }],
  [[{ pin: '1' }, 'a'], { 0: { pin: '<redacted>' }, 1: 'a' }],
  [
    { items: [{ pin: '1' }, '{"pin":"1"}', 'a', 3] },
    { items: [{ pin: '<redacted>' }, { pin: '<redacted>' }, 'a', 3] },
  ],
  [{ note: '{"pin":"1"}' }, { note: '{"pin":"1"}' }],
  ['no JSON', 'no JSON'],
  ['"pin"', '"pin"'],
  [undefined, undefined],
])('masks %j', (value, masked) => {
  const before = JSON.stringify(value);
  expect(maskValues(value, GLOBAL_KEYS_TO_MASK)).toEqual(masked);
  expect(JSON.stringify(value)).toBe(before);
});

it.each([
  [10, '<redacted>'],
  [11, 3],
  [26, 3],
  [27, 4],
  [66, 9],
  [67, 10],
  [500, 10],
])('keeps of %d characters at each end: %s', (length, kept) => {
  const text = 'x'.repeat(length);
  const expected = typeof kept === 'number' ? `${text.slice(0, kept)}...${text.slice(0, kept)}` : kept;
  expect(maskValues({ token: text }, ['token'])).toEqual({ token: expected });
});

it('leaves exceptions unmasked, matched by their exact name', () => {
  const keys = [{ key: 'Zip', maskEntireValue: true }];
  expect(maskValues({ zip: '1', Zip: '1', at: { zip: '1' } }, keys, ['zip'])).toEqual({
    zip: '1',
    Zip: '<redacted>',
    at: { zip: '1' },
  });
});

it('omits values by their whole key', () => {
  const value = { token: '', tokens: 'a', list: [{ TOKEN: 1 }], more: { Token: {} } };
  const omitted = {
    token: '<omitted>',
    tokens: 'a',
    list: [{ TOKEN: '<omitted>' }],
    more: { Token: '<omitted>' },
  };
  expect(omitValues(value, ['Token'])).toEqual(omitted);
  expect(omitValues(JSON.stringify(value), ['Token'])).toEqual(omitted);
  expect(omitValues(value, [])).toBe(value);
  expect([omitValues(value, true), omitValues(0, true), omitValues('', true)]).toEqual([
    '<omitted>',
    '<omitted>',
    '',
  ]);
});

it('masks the secrets in a URL', () => {
  expect(maskUrl('https://api/user/challengeResponse/a%2Fb?resetKey=0123456789a&page=2#end')).toBe(
    'https://api/user/challengeResponse/<redacted>?resetKey=012...89a&page=2#end',
  );
});

it('gets through a very long URL', () => {
  const path = `/projects${'/'.repeat(500_000)}`;
  const run = () => maskUrl(`${path}?pin=1234&empty=`);
  // Jest can't interrupt a pattern that backtracks, which would take minutes here.
  const masked: string = runInNewContext('run()', { run }, { timeout: 5000 });
  expect(masked.slice(path.length)).toBe('?pin=<redacted>&empty=');
});
