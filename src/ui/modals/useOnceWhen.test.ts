import { act, renderHook } from '@testing-library/react-native';
import { useOnceWhen } from './useOnceWhen';

it('runs once when the condition first holds, and once more after a reset', () => {
  const callback = jest.fn();
  const { rerender, result } = renderHook(
    ({ isReady }: { isReady: boolean }) => useOnceWhen(isReady, callback),
    {
      initialProps: { isReady: false },
    },
  );
  expect(callback).toHaveBeenCalledTimes(0);
  for (const isReady of [true, false, true]) rerender({ isReady });
  expect(callback).toHaveBeenCalledTimes(1);

  act(() => result.current.reset());
  expect(callback).toHaveBeenCalledTimes(2);

  rerender({ isReady: false });
  act(() => result.current.reset());
  expect(callback).toHaveBeenCalledTimes(2);
  rerender({ isReady: true });
  expect(callback).toHaveBeenCalledTimes(3);
});
