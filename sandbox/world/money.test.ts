/*
 * Checks the order arithmetic with amounts in whole cents, where 169_99 is $169.99. Two tests
 * follow complete orders through discounts, tax and totals, and the others isolate the rounding of
 * tax and of divided amounts.
 */
import { countOrder, divide, type PricedLine } from './money';

/**
 * Overrides are spread last, so they win over the defaults. The default rate of 7000 is 7%.
 */
const line = (unitPrice: number, quantity = 1, more: Partial<PricedLine> = {}): PricedLine => ({
  unitPrice,
  quantity,
  coreCharge: 0,
  fee: 0,
  taxRate: 7000,
  ...more,
});
const everything = () => true;
const noCharges = { shipping: 0, sameDayDelivery: 0 };

test('a battery and two wiper blades with 15 % off, at most $25, shipped expedited', () => {
  const battery = line(169_99, 1, { coreCharge: 22_00, fee: 1_50 });
  const code = { reaches: everything, tiers: [{ percentOff: 15, maxDiscount: 25_00 }] };
  const blades = line(24_99, 2);
  // 15% of 219.97 would be 33.00, so the maximum of 25.00 applies, split by line price into 19.32
  // and 5.68. Tax is 7% of the remaining 194.97, which is 13.65: core charge, fee and shipping are
  // not taxed.
  expect(countOrder([battery, blades], [code], { shipping: 12_99, sameDayDelivery: 0 })).toEqual({
    subTotal: 219_97,
    totalAdjustment: -25_00,
    totalCoreCharge: 22_00,
    sameDayDeliveryCharge: 0,
    totalShipping: 12_99,
    totalFees: 1_50,
    totalTax: 13_65,
    total: 245_11,
    discounts: [{ ...code, isDue: true, amount: 25_00 }],
    lines: [
      { ...battery, adjustment: -19_32 },
      { ...blades, adjustment: -5_68 },
    ],
  });
});

test('offers apply to their own lines, in sequence, and never exceed the price', () => {
  const cheap = line(5_00);
  const lines = [line(30_00), cheap];
  // Comparing by identity works because countOrder hands the original line objects to reaches.
  const onlyCheap = (candidate: PricedLine) => candidate === cheap;
  const counted = countOrder(
    lines,
    [
      { reaches: onlyCheap, tiers: [{ percentOff: 50 }] },
      { reaches: onlyCheap, tiers: [{ amountOff: 20_00 }] },
      {
        reaches: everything,
        tiers: [
          { minPurchase: 20_00, percentOff: 5 },
          { minPurchase: 35_00, percentOff: 10 },
          { minPurchase: 35_01, percentOff: 50 },
        ],
      },
      { reaches: everything, tiers: [{ minPurchase: 35_01, percentOff: 50 }] },
      { reaches: () => false, tiers: [{ amountOff: 1_00 }] },
    ],
    noCharges,
  );
  // The first offer halves 5.00, and the second can take only the 2.50 that is left. Minimums are
  // compared with the undiscounted 35.00, so the 10% tier applies, but its 3.00 is taken from the
  // 30.00 still to pay. The last offer reaches no line and is therefore not due.
  expect(counted.discounts.map(({ isDue, amount }) => [isDue, amount])).toEqual([
    [true, 2_50],
    [true, 2_50],
    [true, 3_00],
    [false, 0],
    [false, 0],
  ]);
  expect(counted.lines.map(({ adjustment }) => adjustment)).toEqual([-3_00, -5_00]);
  // 35.00 less 8.00 is 27.00, plus 1.89 tax.
  expect(counted.total).toBe(28_89);
});

test('tax is rounded once, half a cent up, over lines of several rates', () => {
  const tax = (...lines: PricedLine[]) => countOrder(lines, [], noCharges).totalTax;
  expect(tax(line(50, 1, { taxRate: 5000 }))).toBe(3);
  // The exact taxes of 2.5 and 2 cents add up to 4.5, which rounds to 5.
  expect(tax(line(50, 1, { taxRate: 5000 }), line(50, 1, { taxRate: 4000 }))).toBe(5);
  expect(tax(line(50, 1, { taxRate: 0 }))).toBe(0);
});

// In the first row each share rounds to 33, and the missing cent goes to the first of the equally
// heavy weights. The last row covers weights that add up to zero, where dividing by the total
// would give NaN.
test.each([
  [100, [1, 1, 1], [34, 33, 33]],
  [5, [1, 2, 2], [1, 2, 2]],
  [1, [10, 30], [0, 1]],
  [0, [0, 0], [0, 0]],
])('divides %i by %j', (amount, weights, shares) => {
  expect(divide(amount, weights)).toEqual(shares);
});
