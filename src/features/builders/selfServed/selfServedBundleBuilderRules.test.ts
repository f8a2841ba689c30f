import { fakeConfig, fakeItem } from './bundleFixture';
import { calculateBundleTotal, canBuyBundle, saveItemToBundleStep } from './selfServedBundleBuilderRules';

const required = { skippable: false };
const four = { multipleSelect: true, qtyToAdd: 4 };

it.each([
  ['one complete step', [{}, {}], [[1], []], 1, true],
  ['nothing chosen', [{}, {}], [[], []], 1, false],
  ['an empty required step', [{}, required], [[1], []], 1, false],
  ['an empty step that asks for 0', [{ ...four, qtyToAdd: 0 }], [[]], 1, false],
  ['a short required step', [{}, { ...required, ...four }], [[1], [3]], 1, false],
  ['a short skippable step, which does not block', [{}, four], [[1], [3]], 1, true],
  ['a short skippable step, which does not count', [{}, four], [[1], [3]], 2, false],
  ['quantities that add up', [four], [[3, 1]], 1, true],
  ['single choices, which do not add up', [{ qtyToAdd: 2 }], [[1, 2]], 1, false],
  ['more steps needed than there are', [{}], [[1]], 2, false],
])('canBuyBundle with %s', (_, steps, quantities, minSteps, expected) => {
  const bundle = quantities.map((step) => step.map((quantity, index) => fakeItem(`${index}`, quantity)));
  expect(canBuyBundle(bundle, fakeConfig(steps, minSteps))).toBe(expected);
});

it.each([
  ['adds', fakeItem('c', 2), ['a1', 'b1', 'c2']],
  ['replaces in place', fakeItem('a', 5), ['a5', 'b1']],
  ['removes', fakeItem('a', 0), ['b1']],
  ['ignores the removal of an absent product', fakeItem('c', 0), ['a1', 'b1']],
])('saveItemToBundleStep %s', (_, item, expected) => {
  const build = () => [[fakeItem('a')], [fakeItem('a'), fakeItem('b')]];
  const bundle = build();
  const saved = saveItemToBundleStep(bundle, item, 1);
  expect(saved[1]?.map(({ product, quantity }) => product.id + quantity)).toEqual(expected);
  expect(saved[0]).toBe(bundle[0]);
  expect(bundle).toEqual(build());
});

it('totals the items whose price was loaded', () => {
  const loading = { ...fakeItem('c'), price: { ...fakeItem('c').price, loading: true } };
  const failed = { ...fakeItem('d'), price: { id: 'd', loading: false } };
  expect(calculateBundleTotal([[fakeItem('a', 2), loading], [], [failed, fakeItem('b')]])).toBe(24);
});
