import { Dimensions } from 'react-native';
import { scale } from './scale';

it.each([
  [320, 13.653],
  [375, 16],
  [500, 21.333],
  [501, 10.688],
  [768, 16.384],
])('on a window %d points wide 16 becomes %d', (width, expected) => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height: 800, scale: 1, fontScale: 1 });
  expect(scale(16)).toBeCloseTo(expected, 3);
  expect(scale(8, 2)).toBeCloseTo(expected, 3);
});
