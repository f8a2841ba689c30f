import {
  CommonActions,
  createNavigationContainerRef,
  NavigationContainer,
  NavigationContext,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, renderHook } from '@testing-library/react-native';
import { type Observable, of, Subject, throwError } from 'rxjs';
import type { LoadingState } from './LoadingState';
import { useLoaded } from './useLoaded';
import { useObservable } from './useObservable';
import type { ObservableOptions } from './usePlainObservable';
import { networkIsBack$ } from './useRestartOnFocus';
import { useValueObservable } from './useValueObservable';

interface BoundProps {
  factory: () => Observable<string>;
  options?: ObservableOptions;
  /** Called with the state of each render. */
  onRender: (state: LoadingState<string>) => void;
}
function Bound({ factory, options, onRender }: BoundProps) {
  onRender(useObservable(factory, [], options));
  return null;
}

function setUp(factory: () => Observable<string>, options?: ObservableOptions) {
  const states: LoadingState<string>[] = [];
  const Stack = createNativeStackNavigator();
  const navigation = createNavigationContainerRef();
  const onRender = (state: LoadingState<string>) => states.push(state);
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="Home">{() => null}</Stack.Screen>
        <Stack.Screen name="Bound">
          {() => <Bound factory={factory} options={options} onRender={onRender} />}
        </Stack.Screen>
        <Stack.Screen name="Other">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const dispatch = (action: Parameters<typeof navigation.dispatch>[0]) =>
    act(async () => navigation.dispatch(action));
  return {
    states,
    preload: () => dispatch(CommonActions.preload('Bound')),
    open: () => dispatch(CommonActions.navigate('Bound')),
    async leaveAndReturn() {
      await dispatch(CommonActions.navigate('Other'));
      await dispatch(CommonActions.goBack());
    },
  };
}

it('loads again when the screen comes back, while the old data stays visible', async () => {
  let run = 0;
  const { states, open, leaveAndReturn } = setUp(() => of(`answer ${++run}`));
  await open();
  await leaveAndReturn();
  expect(states).toEqual([
    { loading: true },
    { loading: false, data: 'answer 1' },
    { loading: false, data: 'answer 2' },
  ]);
});

it.each([false, undefined])('loads once when retryOnScreenFocus is %s', async (retryOnScreenFocus) => {
  const factory = jest.fn(() => of('answer'));
  const { open, leaveAndReturn } = setUp(factory, { retryOnScreenFocus });
  await open();
  await leaveAndReturn();
  expect(factory).toHaveBeenCalledTimes(1);
});

it('runs for a screen that waits in the background, and again when it is first shown', async () => {
  const factory = jest.fn(() => of('answer'));
  const { preload, open } = setUp(factory);
  await preload();
  expect(factory).toHaveBeenCalledTimes(1);
  await open();
  expect(factory).toHaveBeenCalledTimes(2);
});

it('returns a failure as a state and recovers when the screen comes back', async () => {
  const failure = new Error('Broken');
  const onError = jest.fn();
  const responses = [throwError(() => failure), of('answer')];
  const { states, open, leaveAndReturn } = setUp(() => responses.shift() as Observable<string>, { onError });
  await open();
  expect(states.at(-1)).toEqual({ loading: false, error: failure });
  expect(onError.mock.calls).toEqual([[failure]]);
  await leaveAndReturn();
  expect(states.at(-1)).toEqual({ loading: false, data: 'answer' });
  expect(onError).toHaveBeenCalledTimes(1);
});

it('cancels the request that nobody waits for any more', () => {
  const request = new Subject<string>();
  const { unmount } = renderHook(() => useObservable(() => request));
  expect(request.observed).toBe(true);
  unmount();
  expect(request.observed).toBe(false);
});

it('loads once for each input, and never shows the data of another', () => {
  const states: LoadingState<string>[] = [];
  const requests: Subject<string>[] = [];
  const load = () => {
    const request = new Subject<string>();
    requests.push(request);
    return request;
  };
  const { rerender } = renderHook(
    ({ id }: { id: string }) => {
      states.push(useLoaded(load, id));
    },
    { initialProps: { id: 'a' } },
  );
  act(() => requests[0]?.next('first'));
  rerender({ id: 'b' });
  expect(requests[0]?.observed).toBe(false);
  act(() => requests[1]?.next('second'));
  expect(states).toEqual([
    { loading: true },
    { loading: false, data: 'first' },
    { loading: true },
    { loading: false, data: 'second' },
  ]);
});

it.each([
  ['useLoaded', (load: () => Observable<string>) => useLoaded(load, 'a')],
  [
    'useObservable without retryOnScreenFocus',
    (load: () => Observable<string>) => useObservable(load, [], { retryOnScreenFocus: false }),
  ],
])('repeats a failed load once the network is back, and then keeps the data: %s', (_, useData) => {
  const navigation = { isFocused: () => true, addListener: () => () => {} } as never;
  const load = jest
    .fn((): Observable<string> => of('answer'))
    .mockReturnValueOnce(throwError(() => new Error('Offline')));
  const { result } = renderHook(() => useData(load), {
    wrapper: ({ children }) => <NavigationContext value={navigation}>{children}</NavigationContext>,
  });
  expect(result.current.error).toBeDefined();
  for (const _return of [1, 2]) act(() => networkIsBack$.next());
  expect(result.current).toEqual({ loading: false, data: 'answer' });
  expect(load).toHaveBeenCalledTimes(2);
});

it('returns plain values, and keeps the last one after a failure', () => {
  const values$ = new Subject<string>();
  const { result } = renderHook(() => useValueObservable(() => values$, [], 'default'));
  expect(result.current).toBe('default');
  act(() => values$.next('new'));
  act(() => values$.error(new Error('Broken')));
  expect(result.current).toBe('new');
});
