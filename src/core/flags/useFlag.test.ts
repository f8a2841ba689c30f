import { setFlag } from '@test/setFlag';
import { act, renderHook } from '@testing-library/react-native';
import { LaunchDarklyFlags } from './LaunchDarklyFlags';
import { useFlag } from './useFlag';
import { useWatchedFlag } from './useWatchedFlag';

it('returns the default, then the value, and updates only when watching', async () => {
  const flag = LaunchDarklyFlags.EnableReleaseNotes;
  setFlag(flag, true);
  const { result } = renderHook(() => [useFlag(flag, false), useWatchedFlag(flag, false)]);
  expect(result.current).toEqual([false, false]);
  await act(async () => {});
  expect(result.current).toEqual([true, true]);
  await act(async () => setFlag(flag, false));
  expect(result.current).toEqual([true, false]);
});
