import { createAppStateStore } from './createAppStateStore';
import type { AppAction } from './RootState';
import { actions, getDefaultStoreId, getIsDefaultStoreLoading } from './stores';

const position = { coords: { latitude: 35.8, longitude: -78.6 } };
const { getDefaultStoreId: load, setDefaultStoreId: set, setNearestStoreAsDefault: setNearest } = actions;

it.each<[AppAction, AppAction, string | null | undefined]>([
  [load.request(), load.success('2'), '2'],
  [load.request(), load.success(undefined), null],
  [load.request(), load.failure(new Error()), '1'],
  [set.request('2'), set.success('2'), '2'],
  [set.request('2'), set.success(undefined), null],
  [set.request('2'), set.failure(new Error()), '1'],
  [setNearest.request(position), setNearest.success('2'), '2'],
  [setNearest.request(position), setNearest.success(undefined), undefined],
  [setNearest.request(position), setNearest.failure(new Error()), '1'],
])('goes from store 1 with %j and %j to %s', (request, outcome, defaultStoreId) => {
  const store = createAppStateStore();
  expect(getDefaultStoreId(store.getState())).toBeUndefined();
  store.dispatch(load.success('1'));
  store.dispatch(request);
  expect(getIsDefaultStoreLoading(store.getState())).toBe(true);
  store.dispatch(outcome);
  expect(getIsDefaultStoreLoading(store.getState())).toBe(false);
  expect(getDefaultStoreId(store.getState())).toBe(defaultStoreId);
});
