import { PricesWithDiscountSchema } from './price';

const info = {
  name: 'Spring',
  type: 'percentage-off',
  tiers: [{ minPurchase: 0, percentOff: 10, maxDiscount: 5 }],
};

test.each([
  [{ status: 'ok', info }, true],
  [{ status: 'ok' }, false],
  [{ status: 'ok', info: { ...info, type: 'amount-off' } }, false],
  [{ status: 'not-active' }, true],
  [{ status: 'paused' }, false],
])('the promotion state %j: %p', (promotion, valid) => {
  expect(PricesWithDiscountSchema.safeParse({ prices: [], promotion }).success).toBe(valid);
});
