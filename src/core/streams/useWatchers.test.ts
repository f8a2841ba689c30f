import { act, renderHook } from '@testing-library/react-native';
import { BehaviorSubject, Subject } from 'rxjs';
import { useBehaviorSubject } from './useBehaviorSubject';
import { useCleanup } from './useCleanup';
import { useObservableState } from './useObservableState';
import { useWatchers } from './useWatchers';

it('emits a value of the component when it differs, and completes with the component', () => {
  const { result, rerender, unmount } = renderHook(
    ({ values }: { values: [string, number] }) => useWatchers(values),
    { initialProps: { values: ['a', 1] } },
  );
  const seen: unknown[] = [];
  const [first] = result.current;
  first.subscribe({ next: (value) => seen.push(value), complete: () => seen.push('done') });
  rerender({ values: ['a', 2] });
  rerender({ values: ['b', 2] });
  expect(result.current[0]).toBe(first);
  expect(result.current[1].value).toBe(2);
  unmount();
  expect(seen).toEqual(['a', 'b', 'done']);
});

it('returns state as a stream too', () => {
  const { result } = renderHook(() => useObservableState('a'));
  const [, value$, setValue] = result.current;
  act(() => setValue('b'));
  expect([result.current[0], value$.value]).toEqual(['b', 'b']);
});

it('follows the subject of the first render', () => {
  const subject = new BehaviorSubject(1);
  const { result, rerender } = renderHook((source: BehaviorSubject<number>) => useBehaviorSubject(source), {
    initialProps: subject,
  });
  act(() => subject.next(2));
  rerender(new BehaviorSubject(9));
  expect(result.current).toBe(2);
});

it('cancels added subscriptions on unmount', () => {
  const source$ = new Subject<void>();
  const { result, unmount } = renderHook(() => useCleanup());
  result.current.add(source$.subscribe());
  unmount();
  expect(source$.observed).toBe(false);
});
