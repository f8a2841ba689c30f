import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import { useIsFocused, useRoute } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { firstValueFrom } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { StateStoreHolder } from '@/core/store/StateStoreHolder';
import { actions } from '@/core/store/stores';
import { render } from './render';
import { serveApi, signIn } from './serveApi';

function Probe() {
  const { params } = useRoute();
  return (
    <Text>
      {JSON.stringify(params)} {useIsFocused() ? 'in front' : 'covered'}
    </Text>
  );
}

it('renders a screen that can open others', () => {
  const { navigation, rerender } = render(<Probe />, { route: Routes.StoreDetails({ storeId: '1' }) });
  expect(screen.getByText('{"storeId":"1"} in front')).toBeVisible();

  act(() => NavigationService.navigate(Routes.CartCheckout()));
  expect(navigation.getCurrentRoute()?.name).toBe('CartCheckout');
  expect(NavigationInspectorService.getCurrentRouteName()).toBe('CartCheckout');
  expect(screen.getByText('{"storeId":"1"} covered', { includeHiddenElements: true })).not.toBeVisible();

  act(() => navigation.goBack());
  expect(screen.getByText('{"storeId":"1"} in front')).toBeVisible();
  rerender(<Text>Something else</Text>);
  expect(screen.getByText('Something else')).toBeVisible();
});

it('starts each test with navigation disconnected', async () => {
  expect(await firstValueFrom(NavigationService.ready$)).toBe(false);
});

it('creates a fresh store for each render', () => {
  const { store } = render(<Probe />);
  store.dispatch(actions.getDefaultStoreId.success('8968'));
  expect(StateStoreHolder.store).toBe(store);
  render(<Probe />);
  expect(StateStoreHolder.store?.getState().stores.defaultStoreId).toBeUndefined();
});

it("responds to the app's requests", async () => {
  const requests = serveApi({
    'GET /user/vehicles': { data: { vehicles: [], defaultVehicleId: '1' } },
    'GET /stores/8968': { status: 404, data: { name: ErrorNames.NOT_FOUND, message: 'Gone' } },
  });
  expect(await firstValueFrom(APIClient.garage.getGarage())).toEqual({ vehicles: [], defaultVehicleId: '1' });
  await signIn();
  await firstValueFrom(APIClient.garage.getGarage());
  await expect(firstValueFrom(APIClient.store.getStoreById('8968'))).rejects.toBeInstanceOf(NotFoundError);
  expect(requests.map(({ url, headers }) => [url, headers.Authorization])).toEqual([
    ['/user/vehicles', 'Bearer guest'],
    ['/user/vehicles', 'Bearer ann'],
    ['/stores/8968', 'Bearer ann'],
  ]);
});
