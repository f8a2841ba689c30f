import { renderHook } from '@testing-library/react-native';
import { logger } from './logger';
import { useRenderTracking } from './useRenderTracking';

it('logs each mount of a component, and no later render', () => {
  jest.useFakeTimers();
  const log = jest.spyOn(logger, 'log').mockReturnValue();
  const { rerender, unmount } = renderHook(() => useRenderTracking('HomeContainer'));
  rerender(undefined);
  unmount();
  renderHook(() => useRenderTracking('HomeContainer'));
  const message = 'PerformanceTracker: HomeContainer#useRenderTracking ended in 0 ms';
  expect(log.mock.calls.map(([entry]) => entry.message)).toEqual([message, message]);
});
