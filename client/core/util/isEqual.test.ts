import { isEqual } from './isEqual';

it.each([
  [{ list: [1, { name: 'a' }] }, { list: [1, { name: 'a' }], absent: undefined }, true],
  [{ list: [1, { name: 'a' }] }, { list: [1, { name: 'b' }] }, false],
  [[], {}, false],
  [null, {}, false],
  [{ at: new Date(1) }, { at: new Date(1) }, true],
  [{ at: new Date(1) }, { at: new Date(2) }, false],
  [new Date(1), {}, false],
])('%j equals %j: %s', (left, right, expected) => {
  expect(isEqual(left, right)).toBe(expected);
  expect(isEqual(right, left)).toBe(expected);
});
