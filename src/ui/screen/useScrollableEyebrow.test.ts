import { act, renderHook } from '@testing-library/react-native';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useScrollableEyebrow } from './useScrollableEyebrow';

it('goes while the list moves down, comes back when it moves up, and is there near its top', () => {
  jest.useFakeTimers();
  const { result } = renderHook(() => useScrollableEyebrow({ eyebrowHeight: 40 }));
  const scrollTo = (y: number) => {
    const event = { nativeEvent: { contentOffset: { x: 0, y } } } as NativeSyntheticEvent<NativeScrollEvent>;
    act(() => result.current.onScroll(event));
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
