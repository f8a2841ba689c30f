import { fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { startStore } from '@test/startStore';
import { act } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import type { RouteTarget } from '@/core/navigation/Routes';
import { actions } from '@/core/store/garage';

export const accord = fakeVehicle({ model: 'Accord Sport' });

/** Opens a screen on which a vehicle is chosen. The garage holds the Accord; the user comes from its screen by default. */
export function openVehicleScreen(
  Screen: ComponentType,
  route: RouteTarget,
  openedFrom: RouteTarget[] = ['VehicleGarage'],
) {
  const store = startStore();
  const garage = { vehicles: [accord], defaultVehicleId: accord.id };
  store.dispatch(actions.getGarage.success(garage));
  // It is read again after a lost response.
  jest.spyOn(APIClient.garage, 'getGarage').mockReturnValue(of(garage));
  const { navigation, unmount } = render(<Screen />, { route, openedFrom: ['Home', ...openedFrom], store });
  return {
    store,
    unmount,
    goBack: () => act(() => navigation.goBack()),
    /** The open screen. */
    getScreen: () => {
      const { name, params } = navigation.getCurrentRoute() ?? {};
      return { name, params };
    },
    getOpenScreens: () => navigation.getRootState()?.routes.map(({ name }) => name),
  };
}

export const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
