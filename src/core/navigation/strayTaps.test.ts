import { isStrayTap, reportNewFront } from './strayTaps';

const first = { pageX: 100, pageY: 300, timestamp: 0 };
beforeEach(() => {
  first.timestamp += 10_000;
});

it.each([
  ['the second of a double tap is stray', { delay: 450, down: 20 }, true],
  ['a later one is not', { delay: 550, down: 0 }, false],
  ['nor is one elsewhere', { delay: 100, down: 60 }, false],
])('once something has opened, %s', (_, { delay, down }, expected) => {
  reportNewFront();
  expect(isStrayTap(first)).toBe(false);
  reportNewFront();
  const second = { pageX: 100, pageY: first.pageY + down, timestamp: first.timestamp + delay };
  expect(isStrayTap(second)).toBe(expected);
});

it('takes any number of quick taps where nothing opens', () => {
  reportNewFront();
  const taps = [0, 100, 200].map((delay) => isStrayTap({ ...first, timestamp: first.timestamp + delay }));
  expect(taps).toEqual([false, false, false]);
});

it('takes no tap while something moves', () => {
  jest.useFakeTimers();
  reportNewFront(280);
  jest.advanceTimersByTime(270);
  expect(isStrayTap(first)).toBe(true);
  jest.advanceTimersByTime(10);
  expect(isStrayTap(first)).toBe(false);
});
