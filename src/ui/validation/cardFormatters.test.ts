import * as formatters from './cardFormatters';
import { getAlreadyExistingCard } from './cardUtils';

const { formatCardNumber, formatExpirationDateInput, restrictCardNumber } = formatters;

test.each([
  ['4111111111111111', '4111 1111 1111 1111'],
  ['4111 1', '4111 1'],
  ['4111', '4111'],
  ['378282246310005', '3782 822463 10005'],
  // No brand begins like this.
  ['9999999999', '9999999999'],
  ['abc', ''],
])('shows the card number %s as "%s"', (stored, shown) => expect(formatCardNumber(stored)).toBe(shown));

test.each([
  ['3782-822463 10005 678', '378282246310005'],
  ['99999999999999999999999', '99999999999999999999999'],
  ['abc', ''],
])('keeps "%s" as card number %s', (typed, stored) => expect(restrictCardNumber(typed)).toBe(stored));

test.each([
  ['', ''],
  ['abc', ''],
  ['0', '0'],
  ['1', '1'],
  ['5', '05'],
  [' 5', '05'],
  ['12', '12'],
  ['13', '01/3'],
  ['122', '12/2'],
  ['05/27', '05/27'],
  ['05/202', '05/20'],
  ['5/2027', '05/27'],
  ['1/2027', '01/27'],
  // The month is being corrected.
  ['/27', '/27'],
  ['0/27', '0/27'],
  ['1/27', '1/27'],
  ['9/27', '09/27'],
])('makes the expiry date "%s" "%s"', (typed, shown) => expect(formatExpirationDateInput(typed)).toBe(shown));

test('security codes', () => {
  const { internalToVisual, visualToInternal } = formatters.cvcFormatterForLength(3);
  expect([visualToInternal('1 2a345'), internalToVisual('12'), visualToInternal('x')]).toEqual([
    '123',
    '12',
    '',
  ]);
});

test('reads and writes expiry dates', () => {
  expect(formatters.formatCardExpirationDate('03/2027')).toEqual({ expireMonth: 3, expireYear: 2027 });
  expect(formatters.formatCardExpirationDate('12/99')).toEqual({ expireMonth: 12, expireYear: 2099 });
  expect(formatters.formatExpirationDateMM(3, 2027)).toBe('03/27');
  expect(formatters.formatExpirationDateMMMM(3, 2027)).toBe('March 2027');
});

test('a card can be used to the end of its month', () => {
  jest.useFakeTimers({ now: new Date(2026, 4, 31, 23) });
  const isExpired = (expireMonth: number, expireYear: number) =>
    formatters.isCardExpired({ expireMonth, expireYear });
  expect([isExpired(5, 2026), isExpired(4, 2026), isExpired(12, 2025), isExpired(1, 2027)]).toEqual([
    false,
    true,
    true,
    false,
  ]);
});

test('hides all but the last four digits', () => {
  expect(formatters.maskCardNumber('4111111111111234')).toBe('XXXXXXXXXXXX1234');
  expect(formatters.maskCardNumber('123')).toBe('123');
});

test('finds a stored card by brand and last digits', () => {
  const cards = [{ maskedPan: '555555XXXXXX1111' }, { maskedPan: '411111XXXXXX1111' }];
  const find = (ccBrand: string, account = '4000000000001111') =>
    getAlreadyExistingCard(cards, { account, ccBrand });
  expect(find('VISA')).toBe(cards[1]);
  expect(find('MASTERCARD')).toBe(cards[0]);
  expect(find('AMERICAN-EXPRESS')).toBeUndefined();
  expect(find('VISA', '4000000000002222')).toBeUndefined();
});
