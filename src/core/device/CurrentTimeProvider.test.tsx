import { act, renderHook } from '@testing-library/react-native';
import { useContext } from 'react';
import { CurrentTimeContext, CurrentTimeProvider } from './CurrentTimeProvider';

it('updates the time every minute', () => {
  jest.useFakeTimers({ now: 0 });
  const { result, unmount } = renderHook(() => useContext(CurrentTimeContext).valueOf(), {
    wrapper: CurrentTimeProvider,
  });
  act(() => jest.advanceTimersByTime(59_999));
  expect(result.current).toBe(0);
  act(() => jest.advanceTimersByTime(60_001));
  expect(result.current).toBe(120_000);
  unmount();
  expect(jest.getTimerCount()).toBe(0);
});
