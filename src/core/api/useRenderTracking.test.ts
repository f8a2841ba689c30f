import { loggedMessages } from '@test/log';
import { renderHook } from '@testing-library/react-native';
import { useRenderTracking } from './useRenderTracking';

it('logs each mount of a component, and no later render', () => {
  jest.useFakeTimers();
  const { rerender, unmount } = renderHook(() => useRenderTracking('HomeContainer'));
  rerender(undefined);
  unmount();
  renderHook(() => useRenderTracking('HomeContainer'));
  const message = 'PerformanceTracker: HomeContainer#useRenderTracking ended in 0 ms';
  expect(loggedMessages('info')).toEqual([message, message]);
});
