import { priceFormatter } from './priceFormatter';
import { validators } from './receiptValidation';

afterEach(() => jest.useRealTimers());

test.each([
  ['06/18/2027', 'Must be 3 days or more after purchase date'],
  ['06/17/2027', undefined],
  ['05/06/2027', undefined],
  ['05/05/2027', 'Must be within the last 45 days'],
  ['', 'Date is required'],
])('a purchase of "%s" claimed on June 20: %s', (date, message) => {
  jest.useFakeTimers({ now: new Date(2027, 5, 20, 23, 30) });
  expect(validators.date.map((check) => check(date)).find(Boolean)).toBe(message);
});

test.each([
  ['', '$0.00'],
  ['$0.001', '$0.01'],
  ['$12.3', '$1.23'],
  ['$123.450', '$1,234.50'],
])('an amount edited to "%s" shows as %s', (typed, shown) => {
  expect(priceFormatter.internalToVisual(priceFormatter.visualToInternal(typed))).toBe(shown);
});
