import { renderHook } from '@testing-library/react-native';
import { usePrevious } from './usePrevious';

test("returns the last render's value", () => {
  const { result, rerender } = renderHook((value: string) => usePrevious(value), { initialProps: 'a' });
  const seen = [result.current];
  for (const value of ['b', 'b', 'c']) {
    rerender(value);
    seen.push(result.current);
  }
  expect(seen).toEqual([undefined, 'a', 'b', 'b']);
});
