import { act, renderHook } from '@testing-library/react-native';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { useScrollableEyebrow } from './useScrollableEyebrow';

const scrolledTo = (y: number) =>
  ({ nativeEvent: { contentOffset: { x: 0, y } } }) as NativeSyntheticEvent<NativeScrollEvent>;

it('goes while the list moves down, comes back when it moves up, and is there near its top', () => {
  jest.useFakeTimers();
  const { result } = renderHook(() => useScrollableEyebrow({ eyebrowHeight: 40 }));
  const scrollTo = (y: number) => {
    act(() => result.current.onScroll(scrolledTo(y)));
    act(() => jest.advanceTimersByTime(3000));
    return result.current.isVisible;
  };
  expect([30, 45, 300, 280, 200, 500, 20, 400, -10].map(scrollTo)).toEqual([
    true, // within the strip's height
    true, // too small a move
    false,
    false, // too small a move
    true,
    false,
    true,
    false,
    true, // beyond the top
  ]);

  scrollTo(600);
  act(() => result.current.resetStartPosition());
  act(() => jest.advanceTimersByTime(3000));
  expect(result.current.isVisible).toBe(true);
});

it('comes back for a new list whose loading has taken it off the screen on its way out', () => {
  const spring = jest.spyOn(Animated, 'spring');
  const { result } = renderHook(() => useScrollableEyebrow({ eyebrowHeight: 40 }));
  const { translateY, onScroll, resetStartPosition } = result.current;
  act(() => onScroll(scrolledTo(600)));
  act(() => {
    translateY.stopAnimation();
    resetStartPosition();
  });
  expect(spring.mock.calls.map(([, { toValue }]) => toValue)).toEqual([-40, 0]);
});
