import { expectAnotherTap, isStrayTap, reportNewFront } from './strayTaps';

let first = { pageX: 100, pageY: 300, timestamp: 0 };
beforeEach(() => {
  first = { ...first, timestamp: first.timestamp + 10_000 };
});
const tapAgain = ({ delay, down = 0 }: { delay: number; down?: number }) =>
  isStrayTap({ pageX: 100, pageY: first.pageY + down, timestamp: first.timestamp + delay });

it.each([
  ['the second of a double tap is stray', { delay: 290, down: 20 }, true],
  ['a later one is not', { delay: 310 }, false],
  ['nor is one elsewhere', { delay: 100, down: 60 }, false],
])('once a tap has opened something, %s', (_, second, expected) => {
  expect(isStrayTap(first)).toBe(false);
  reportNewFront();
  expect(tapAgain(second)).toBe(expected);
});

it('takes any number of quick taps where nothing opens', () => {
  reportNewFront();
  expect([0, 100, 200].map((delay) => tapAgain({ delay }))).toEqual([false, false, false]);
});

it.each([
  ['after', [expectAnotherTap, reportNewFront]],
  ['before', [reportNewFront, expectAnotherTap]],
])('takes them also from a button that expects them, if a screen opens %s its press', (_, steps) => {
  const taps = [0, 100, 200].map((delay) => {
    const isStray = tapAgain({ delay });
    for (const step of steps) step();
    return isStray;
  });
  expect(taps).toEqual([false, false, false]);
});
