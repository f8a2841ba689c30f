/*
 * Sends a series of pricing state requests as one guest and checks the status of each, then
 * decodes the last token. The requests share the guest's token, so each one meets the state that
 * the earlier ones left behind, and their order matters.
 */
import { InitPricingStateResultSchema, PricingStateInfoSchema } from '@client/contract/commerce/pricingState';
import type { Identity } from '@client/contract/customer/user';
import { testApi } from './testApi';

const api = testApi();
const columbus = { latitude: 39.96, longitude: -83 };
const denver = { latitude: 39.74, longitude: -104.97 };

test('a pricing state is created once, and updated when a better source names another store', async () => {
  const { token, userId } = (await api.send('POST /auth', { mode: 'guest' })) as Identity;
  const statuses: string[] = [];
  let pricingToken = '';
  // Denver is ignored until the flag allows an update, and asking for it again then changes
  // nothing. The referral to 9101 moves the state once more, and the last referral leaves it
  // alone.
  for (const body of [
    { location: columbus, updateIfSourceIsMorePrecise: false },
    { location: denver, updateIfSourceIsMorePrecise: false },
    { location: denver, updateIfSourceIsMorePrecise: true },
    { location: denver, updateIfSourceIsMorePrecise: true },
    { referralStore: '9101', updateIfSourceIsMorePrecise: true },
    { referralStore: 'default', updateIfSourceIsMorePrecise: true },
  ]) {
    const response = InitPricingStateResultSchema.parse(
      await api.send('POST /user/pricingState', body, token),
    );
    statuses.push(response.status);
    pricingToken = response.token;
  }
  expect(statuses).toEqual(['created', 'reused', 'updated', 'reused', 'updated', 'reused']);

  // The token has the form header.payload. with nothing after the last dot, so only the middle
  // part is decoded.
  const [, payload = ''] = pricingToken.split('.');
  const info = PricingStateInfoSchema.parse(JSON.parse(Buffer.from(payload, 'base64url').toString()));
  expect(info.userId).toBe(userId);
  // The expiry is in seconds, while Date.now() counts milliseconds.
  expect(info.expiresAt).toBeGreaterThan(Date.now() / 1000);
});
