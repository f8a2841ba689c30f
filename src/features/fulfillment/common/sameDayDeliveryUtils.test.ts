import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import {
  deliverable,
  delivery,
  fakeEstimate,
  openWindow,
  overForToday,
  sddMethod,
  storeTimeZone,
  threePm,
} from './deliveryFixture';
import { FulfillmentErrorType as Type } from './FulfillmentError';
import {
  buildSameDayDeliveryData,
  constructSddFulfillment,
  determineSdhdError,
  getOrderItemSddAvailability,
  getSdhdErrorText,
  hasSameDayDelivery,
  hasSddError,
  isSddNoLongerAvailable,
} from './sameDayDeliveryUtils';

const noWindow = fakeEstimate({ deliveryWindows: [] });
const expired = fakeEstimate({ deliveryWindows: [{ ...openWindow, isExpired: true }, openWindow] });

test.each([
  ['deliverable', deliverable, true, false, false],
  ['over for today', overForToday, true, true, true],
  ['sold out', { ...deliverable, method: sddMethod(0) }, false, false, true],
  ['never offered', { ...deliverable, method: {} }, false, false, true],
  ['unknown', undefined, false, false, true],
])('a product that is %s', (_name, info, isOffered, isOver, hasError) => {
  expect(hasSameDayDelivery(info)).toBe(isOffered);
  expect(isSddNoLongerAvailable(info)).toBe(isOver);
  expect(hasSddError('27601', true, false, info, fakeEstimate())).toBe(hasError);
});

test.each([
  ['1', 5, { quantity: 5, available: true }],
  ['1', 6, { quantity: 5, available: false }],
  ['2', 1, { quantity: undefined, available: false }],
])('an estimate for product %s and a quantity of %d', (productId, quantity, availability) => {
  expect(getOrderItemSddAvailability({ productId, quantity }, fakeEstimate())).toEqual(availability);
});

test('the first obstacle wins', () => {
  let facts: Parameters<typeof determineSdhdError>[0] = {
    isZipEligible: false,
    isUnavailable: true,
    isNoLongerAvailableToday: true,
    isNotEnoughQuantity: true,
  };
  // Each step removes the obstacle of the step before.
  const steps: [Partial<typeof facts>, Type | undefined, boolean][] = [
    [{}, Type.NoDeliveryEstimate, false],
    [{ zipCode: '27601' }, Type.IneligibleZip, true],
    [{ isZipEligible: true }, Type.NoDeliveryEstimate, false],
    [{ isUnavailable: false }, Type.NoLongerAvailableToday, false],
    [{ isNoLongerAvailableToday: false }, Type.NoDeliveryEstimate, false],
    [{ estimate: noWindow }, Type.NoDeliveryWindows, false],
    [{ estimate: fakeEstimate({ deliveryWindows: [{ isExpired: true }] }) }, Type.NoDeliveryWindows, false],
    [{ estimate: expired }, Type.ExpiredDeliveryWindows, true],
    [{ estimate: fakeEstimate() }, Type.NotEnoughQuantity, true],
    [{ isNotEnoughQuantity: false }, undefined, true],
  ];
  for (const [removal, sdhdError, canEditZipCode] of steps) {
    facts = { ...facts, ...removal };
    expect(determineSdhdError(facts)).toEqual({ sdhdError, canEditZipCode });
  }
});

test.each([
  [Type.IneligibleZip, undefined, undefined, 'Unavailable'],
  [Type.IneligibleZip, '27601', undefined, 'Unavailable in '],
  [Type.NoLongerAvailableToday, '27601', '3 pm', 'Unavailable after 3 pm'],
  [Type.NoLongerAvailableToday, '27601', undefined, 'No longer available today'],
  [Type.ExpiredDeliveryWindows, '27601', '3 pm', 'Unavailable after 3 pm for '],
  [Type.ExpiredDeliveryWindows, '27601', undefined, 'Unavailable'],
  [Type.NotEnoughQuantity, '27601', undefined, 'Not enough quantity in '],
  [Type.NoDeliveryWindows, '27601', '3 pm', 'Unavailable'],
])('%s in %s after %s reads "%s"', (type, zip, time, text) => {
  expect(getSdhdErrorText(type, zip, time)).toBe(text);
});

test.each([
  ['No delivery windows', noWindow, '2', { type: Type.NoDeliveryWindows }],
  [
    'Expired delivery window',
    expired,
    '2',
    { type: Type.ExpiredDeliveryWindows, expires: threePm, storeTimeZone },
  ],
  ['Invalid deliveryEstimate', fakeEstimate(), '2', { type: Type.MissingProductInformation }],
  [
    'Invalid deliveryEstimate',
    fakeEstimate({ deliveryMethod: undefined }),
    '1',
    { type: Type.MissingProductInformation },
  ],
])('no offer is built: %s', (message, deliveryEstimate, productId, fulfillmentError) => {
  expect(() => buildSameDayDeliveryData(deliveryEstimate, productId)).toThrow(
    expect.objectContaining({ message, data: { deliveryEstimate, fulfillmentError } }),
  );
});

test('a fulfillment is built from the first window, even an expired one', () => {
  expect(constructSddFulfillment(expired)).toStrictEqual({
    mode: FulfillmentMode.SameDayDelivery,
    options: { ...delivery, storeId: '8968', isWindowExpired: true },
  });
});

test.each([noWindow, fakeEstimate({ items: [] }), fakeEstimate({ deliveryMethod: undefined })])(
  'no fulfillment is built from an incomplete estimate (%#)',
  (estimate) => {
    expect(() => constructSddFulfillment(estimate)).toThrow(
      'same day home delivery is not available right now',
    );
  },
);
