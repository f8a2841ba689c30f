import { computeDistance, formatDistance } from './distance';

const columbus = { latitude: 39.9612, longitude: -82.9988 };

it('measures as the crow flies', () => {
  const newYork = { latitude: 40.7128, longitude: -74.006 };
  expect(computeDistance(columbus, newYork, 'mi')).toBeCloseTo(477, 0);
  expect(computeDistance(columbus, { ...columbus }, 'mi')).toBe(0);
});

it.each([
  [3, '3 mi'],
  [12.25, '12.3 mi'],
  [0.15, '0.2 mi'],
  [1.45, '1.5 mi'],
  [1250.5, '1250.5 mi'],
  [0, '0 mi'],
  [undefined, undefined],
  [Number.NaN, undefined],
])('formats %p as %p', (distance, text) => {
  expect(formatDistance(distance)).toBe(text);
});
