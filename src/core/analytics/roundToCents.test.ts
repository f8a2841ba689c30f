import { roundToCents } from './roundToCents';

it.each([
  [1.005, 1.01],
  [107.355 - 7.355, 100],
  [0.1 + 0.2 - 0.3, 0],
  [23.494999, 23.49],
])('rounds %d to %d', (amount, rounded) => {
  expect(roundToCents(amount)).toBe(rounded);
});
