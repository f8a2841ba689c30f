import { scaleIfNeeded, scaleTextStyleIfNeeded } from './scaleFont';

it.each([
  [340, 17.5],
  [341, 20],
])('a window %d points wide at start makes 20 points %d', (width, expected) => {
  jest.isolateModules(() => {
    const { Dimensions } = require('react-native') as typeof import('react-native');
    jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height: 800, scale: 1, fontScale: 1 });
    const { scaleFont } = require('./scaleFont') as typeof import('./scaleFont');
    expect(scaleFont(20)).toBe(expected);
    expect(scaleFont(10, 2)).toBe(expected);
  });
});

it.each([
  [{ fontSizeScaleFactor: 1.5 }, 24],
  [{ fontSizeScaleFactor: 1.5, maxFontSizeScaleFactor: 1.25 }, 20],
  [{ fontSizeScaleFactor: 0.8, minFontSizeScaleFactor: 1 }, 16],
  [{ fontSizeScaleFactor: 1, maxFontSizeScaleFactor: 1.2, minFontSizeScaleFactor: 1.5 }, 24],
])('%j makes 16 points %d', (limits, expected) => {
  expect(scaleIfNeeded({ value: 16, ...limits })).toBe(expected);
});

it('scales the sizes that a style names and adds none', () => {
  const scaled = (textStyle: object) => scaleTextStyleIfNeeded({ textStyle, fontSizeScaleFactor: 1.5 });
  expect(scaled({ fontSize: 10, lineHeight: 20, top: 1 })).toEqual({ fontSize: 15, lineHeight: 30, top: 1 });
  expect(Object.keys(scaled({ top: 1 }))).toEqual(['top']);
});
