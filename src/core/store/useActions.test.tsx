import { fakeVehicle } from '@test/fakes';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { type Observable, of } from 'rxjs';
import { createCancellableThunk } from '../thunks/createCancellableThunk';
import { createAppStateStore } from './createAppStateStore';
import { actions, getDefaultVehicleId, getVehicles } from './garage';
import type { AppDispatch } from './RootState';
import { useActions } from './useActions';
import { useStoreValueChange } from './useStoreValueChange';

const removeVehicle = createCancellableThunk(actions.removeVehicle, (vehicleId) => of(vehicleId));
const creators = { removeVehicle, cleanGarageState: actions.cleanGarageState };
const vehicle = fakeVehicle();

let store: ReturnType<typeof createAppStateStore>;
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
beforeEach(() => {
  store = createAppStateStore();
  store.dispatch(actions.addVehicle.success(vehicle));
});

it('binds creators once, and returns the result of the dispatch', () => {
  const { result, rerender } = renderHook(() => useActions(creators), { wrapper });
  const bound = result.current;
  rerender({});
  expect(result.current).toBe(bound);

  const removed: string[] = [];
  const result$: Observable<string> = bound.removeVehicle('1');
  result$.subscribe((id) => removed.push(id));
  expect(removed).toEqual(['1']);
  expect(getVehicles(store.getState())).toEqual([]);
  expect(bound.cleanGarageState()).toEqual(actions.cleanGarageState());
});

it('calls back at first and then for another value only', () => {
  const callback = jest.fn();
  let renders = 0;
  renderHook(
    () => {
      renders++;
      useStoreValueChange(getDefaultVehicleId, callback);
    },
    { wrapper },
  );
  act(() => {
    store.dispatch(actions.getGarage.success({ vehicles: [vehicle, vehicle], defaultVehicleId: '1' }));
  });
  expect(renders).toBe(1);
  act(() => {
    store.dispatch(actions.cleanGarageState());
  });
  expect(callback.mock.calls).toEqual([['1'], [undefined]]);
  expect(renders).toBe(2);
});

// Never run: the compiler must reject each of these.
void ((dispatch: AppDispatch, bound: ReturnType<typeof useActions<typeof creators>>) => {
  // @ts-expect-error There is no such action.
  dispatch({ type: 'CLEAN_GARAGE' });
  // @ts-expect-error The payload has the wrong type.
  dispatch({ type: 'SET_DEFAULT_VEHICLE_ID_SUCCESS', payload: 1 });
  // @ts-expect-error The vehicle id is missing.
  dispatch(actions.updateACESProps({ specLink: '' }));
  // @ts-expect-error A thunk takes its request's payload.
  dispatch(removeVehicle(1));
  // @ts-expect-error It has to be called first.
  dispatch(removeVehicle);
  // @ts-expect-error A bound thunk needs its payload too.
  bound.removeVehicle();
  // @ts-expect-error The stream must emit the success payload.
  createCancellableThunk(actions.removeVehicle, () => of(1));
});
