import { UserType } from '@client/contract/customer/userEnums';
import { expectLogged } from '@test/log';
import { defer, EMPTY, finalize, type Observable, of, Subject, throwError } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { createAppStateStore } from '../store/createAppStateStore';
import { actions, getDefaultStoreId, getIsDefaultStoreLoading } from '../store/stores';
import { createCancellableThunk, createChangeThunk } from './createCancellableThunk';

const failure = new Error('no answer');
let store: ReturnType<typeof createAppStateStore>;
let log: string[];

/** Dispatches a thunk whose backend call is the given stream; `log` records what happens to it. */
function load(call$: Observable<string | undefined>): Observable<string | undefined> {
  const createThunk = createCancellableThunk(actions.getDefaultStoreId, () =>
    defer(() => {
      log.push('called');
      return call$;
    }).pipe(finalize(() => log.push('released'))),
  );
  return store.dispatch(createThunk());
}

const observe = (result$: Observable<unknown>, name = 'user') =>
  result$.subscribe({
    next: (value) => log.push(`${name} got ${value}, store has ${getDefaultStoreId(store.getState())}`),
    error: (error) => log.push(`${name} got ${error}`),
  });

beforeEach(() => {
  store = createAppStateStore();
  log = [];
});

it('announces the request at once, and calls only for a subscriber', () => {
  const result$ = load(of('8968'));
  expect(getIsDefaultStoreLoading(store.getState())).toBe(true);
  expect(log).toEqual([]);
  observe(result$);
  expect(getIsDefaultStoreLoading(store.getState())).toBe(false);
});

it('emits the first value of one call to all subscribers, once the store has it', () => {
  const call$ = new Subject<string>();
  const result$ = load(call$);
  observe(result$, 'one');
  observe(result$, 'two');
  call$.next('8968');
  call$.next('8969');
  observe(result$, 'late');
  expect(log).toEqual([
    'called',
    'one got 8968, store has 8968',
    'two got 8968, store has 8968',
    'released',
    'late got 8968, store has 8968',
  ]);
});

it('cancels the call when the last subscriber leaves, and calls again for the next', () => {
  const result$ = load(new Subject());
  observe(result$).unsubscribe();
  expect(log).toEqual(['called', 'released']);
  expect(getIsDefaultStoreLoading(store.getState())).toBe(true);
  observe(result$);
  expect(log).toEqual(['called', 'released', 'called']);
});

it('logs, dispatches and rethrows a failure; the next subscriber tries again', () => {
  const result$ = load(throwError(() => failure));
  observe(result$);
  expectLogged('error', 'Failed action in observable thunk', { error: failure });
  expect(getIsDefaultStoreLoading(store.getState())).toBe(false);
  observe(result$);
  expect(log.filter((line) => line !== 'released')).toEqual([
    'called',
    'user got Error: no answer',
    'called',
    'user got Error: no answer',
  ]);
});

it('takes a call without an answer for a failure', () => {
  observe(load(EMPTY));
  expect(log).toContain('user got EmptyError: no elements in sequence');
  expect(getIsDefaultStoreLoading(store.getState())).toBe(false);
});

it('passes the call its argument, the state and the dispatch', () => {
  const setStore = createCancellableThunk(actions.setDefaultStoreId, (id, getState, dispatch) => {
    dispatch(actions.cleanStoresState());
    return of(`${id} after ${getIsDefaultStoreLoading(getState())}`);
  });
  observe(store.dispatch(setStore('8968')));
  expect(getDefaultStoreId(store.getState())).toBe('8968 after false');
});

it('leaves what fails before there is a stream to the one who dispatched it', () => {
  const broken = createCancellableThunk(actions.getDefaultStoreId, () => {
    throw failure;
  });
  expect(() => store.dispatch(broken())).toThrow(failure);
  expect(getIsDefaultStoreLoading(store.getState())).toBe(true);
});

describe('a change', () => {
  const response$ = new Subject<string>();
  const setStore = createChangeThunk(actions.setDefaultStoreId, () => response$);

  it('reaches the store although its screen has closed', () => {
    observe(store.dispatch(setStore('1'))).unsubscribe();
    response$.next('1');
    expect(getDefaultStoreId(store.getState())).toBe('1');
  });

  it('fails for the store as well when another user signs in', () => {
    const identify = (userId: string) =>
      APIClient.auth.setIdentityChangeInfo({
        userId,
        userType: UserType.REGISTERED,
        isReAuthentication: false,
      });
    identify('ann');
    observe(store.dispatch(setStore('1')));
    identify('bob');
    response$.next('1');
    expect(log).toEqual(['user got [object Object]']);
    expect(getIsDefaultStoreLoading(store.getState())).toBe(false);
    expect(getDefaultStoreId(store.getState())).toBeUndefined();
  });
});
