/*
 * Requests pages of deals and checks their contents and sizes, parsing each answer with the
 * contract's schema.
 */
import { DealsResponseSchema } from '@client/contract/content/deal';
import { testApi } from './testApi';

const api = testApi();
const getDeals = async (query: string) => DealsResponseSchema.parse(await api.send(`GET /deals${query}`));

test('without a page token it returns the coupons, which expire in the future', async () => {
  const { deals, remarks } = await getDeals('');
  expect(deals).toContainEqual(expect.objectContaining({ type: 'coupon', code: 'SAVES15' }));
  expect(deals).toContainEqual(expect.objectContaining({ type: 'other' }));
  for (const deal of deals) if (deal.expires) expect(deal.expires).toBeGreaterThan(Date.now());
  expect(remarks).not.toEqual([]);
});

// Plain objects inherit a property called constructor, so that row checks that such a token gives
// an empty page.
test.each([
  ['W1Z', 2],
  ['DC_', 2],
  ['constructor', 0],
])('page %s has %i deals', async (pageToken, count) => {
  expect((await getDeals(`?pageToken=${pageToken}`)).deals).toHaveLength(count);
});
