import { InitPricingStateRequestSchema } from './pricingState';

test.each([
  [{}, false],
  [{ updateIfSourceIsMorePrecise: false }, true],
  [{ updateIfSourceIsMorePrecise: true, location: { latitude: 90, longitude: -180 } }, true],
  [{ updateIfSourceIsMorePrecise: true, location: { latitude: 90.5, longitude: 0 } }, false],
])('a pricing state is requested with %j: %s', (request, expected) => {
  expect(InitPricingStateRequestSchema.safeParse(request).success).toBe(expected);
});
