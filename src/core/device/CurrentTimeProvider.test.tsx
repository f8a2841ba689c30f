import { act, renderHook } from '@testing-library/react-native';
import { useContext } from 'react';
import { AppState } from 'react-native';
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

it('updates the time at once when the app comes back', () => {
  jest.useFakeTimers({ now: 0 });
  const listen = jest.spyOn(AppState, 'addEventListener');
  const { result } = renderHook(() => useContext(CurrentTimeContext).valueOf(), {
    wrapper: CurrentTimeProvider,
  });
  // A sleeping phone's timers stand still.
  jest.setSystemTime(3_600_000);
  for (const state of ['background', 'active'] as const)
    act(() => {
      for (const [, listener] of listen.mock.calls) listener(state);
    });
  expect(result.current).toBe(3_600_000);
});
