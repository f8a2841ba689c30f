import { fakeOrderItem, fakeProduct } from '@test/fakes';
import { getOrderItemAvailabilityParams, getProductAvailabilityParams } from './availabilityParams';
import { deliverable, fakeEstimate, heldPickup, heldSameDay, overForToday } from './deliveryFixture';

const [IN, OUT, UNKNOWN, NA] = ['in stock', 'out of stock', 'unknown', 'not applicable'];
const record = ([ISPU, SDHD, STH, FDO]: string[]) => ({ ISPU, SDHD, STH, FDO });

test.each([
  ['in stock', {}, [IN, UNKNOWN, IN, NA]],
  ['short of stock', { quantity: 3 }, [OUT, UNKNOWN, IN, NA]],
  ['without a store', { fulfillmentStoreId: undefined }, [UNKNOWN, UNKNOWN, IN, NA]],
  [
    'from the factory',
    { item: fakeProduct({ storePickable: false, factoryDirectOrder: true }) },
    [NA, NA, NA, IN],
  ],
  ['not shippable', { item: fakeProduct({ shippable: false }) }, [IN, UNKNOWN, NA, NA]],
  ['not buyable', { buyable: false }, [NA, NA, NA, NA]],
])('a product %s', (_name, facts, statuses) => {
  const params = getProductAvailabilityParams({
    item: fakeProduct(),
    fulfillmentStoreId: '8968',
    quantity: 2,
    isProductAvailable: (_item, _storeId, quantity) => quantity <= 2,
    ...facts,
  });
  expect(params).toEqual(record(statuses));
});

const sameDay = { fulfillment: heldSameDay() };

test.each([
  ['shipped', {}, {}, [UNKNOWN, IN, IN, NA]],
  [
    'for pickup and short',
    { fulfillment: heldPickup(), quantity: 6, availability: { available: false } },
    {},
    [OUT, OUT, UNKNOWN, NA],
  ],
  ['from the factory', { storePickable: false, factoryDirectOrder: true }, {}, [NA, NA, NA, IN]],
  ['outside the area', {}, { isZipEligibleForSdhd: false }, [UNKNOWN, NA, IN, NA]],
  ['after the cut-off', {}, { deliveryInfo: overForToday }, [UNKNOWN, NA, IN, NA]],
  ['same-day', sameDay, { deliveryEstimate: fakeEstimate() }, [UNKNOWN, IN, UNKNOWN, NA]],
  [
    'same-day and not estimated for',
    sameDay,
    { deliveryEstimate: fakeEstimate({ items: [] }) },
    [UNKNOWN, OUT, UNKNOWN, NA],
  ],
  ['same-day without an estimate', sameDay, {}, [UNKNOWN, NA, UNKNOWN, NA]],
])('a cart line %s', (_name, fields, facts, statuses) => {
  const params = getOrderItemAvailabilityParams({
    item: fakeOrderItem(fields),
    isZipEligibleForSdhd: true,
    deliveryInfo: deliverable,
    ...facts,
  });
  expect(params).toEqual(record(statuses));
});
