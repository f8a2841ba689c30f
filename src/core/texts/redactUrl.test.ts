import { redactUrl } from './redactUrl';

it.each([
  ['https://shop/reset?resetKey=a%20b&lang=en#top', 'https://shop/reset?resetKey=<redacted>&lang=en#top'],
  [
    '/order?transactionId=1&validationMap=x=y&isLegacyLink=true',
    '/order?transactionId=<redacted>&validationMap=<redacted>&isLegacyLink=true',
  ],
  ['app://order?KRYPTO=', 'app://order?KRYPTO=<redacted>'],
  ['https://shop/krypto=1?mykrypto=2', 'https://shop/krypto=1?mykrypto=2'],
])('shows %s as %s', (url, redacted) => {
  expect(redactUrl(url)).toBe(redacted);
});
