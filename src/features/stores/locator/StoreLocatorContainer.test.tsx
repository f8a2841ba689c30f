import { fakeStore } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { heldBack, serveApi } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { of } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { GooglePlacesService } from '@/core/device/GooglePlacesService';
import { LocationContext, type LocationState } from '@/core/device/LocationProvider';
import { Routes } from '@/core/navigation/Routes';
import type { StoreDetailsOptions } from '@/core/navigation/routeParams';
import { getDefaultStoreId, getIsDefaultStoreLoading } from '@/core/store/stores';
import { geolocation } from '@/platform/device/geolocation';
import { permissions } from '@/platform/device/permissions';
import { moveMap } from '../map/mapFixture';
import { StoreLocatorContainer } from './StoreLocatorContainer';

const here = {
  enabled: true,
  location: { coords: { latitude: 1, longitude: 2, accuracy: 5 }, timestamp: 1 },
};
const stores = [9, 5, 2].map((miles) =>
  fakeStore({ id: `${miles}`, address: `${miles} Main St`, distanceMiles: miles }),
);

async function open(
  responses: Parameters<typeof serveApi>[0] = {},
  storeDetailsOptions?: StoreDetailsOptions,
) {
  jest.spyOn(AnalyticsService, 'trackStoreSearch').mockReturnValue();
  const requests = serveApi({
    'GET /stores': { data: { stores } },
    'GET /user/defaultStoreId': { data: { defaultStoreId: '5' } },
    'PUT /user/defaultStoreId': { data: { defaultStoreId: '9' } },
    ...responses,
  });
  const rendered = render(
    <LocationContext value={here}>
      <StoreLocatorContainer />
    </LocationContext>,
    { route: Routes.StoreLocator({ storeDetailsOptions }) },
  );
  await screen.findByText(/^(2 Main St|No stores in this area)$/);
  return { ...rendered, requests };
}

const addresses = () => screen.getAllByLabelText(/^Store Address/).map(({ props }) => props.children);
/** The points around which the app has searched. */
const centersOf = (requests: ReturnType<typeof serveApi>) =>
  requests
    .filter(({ url }) => url === '/stores')
    .map(({ params }) => (params as { location: string }).location);
const selected = (id: string) => screen.findByLabelText(`Selected Orvane Auto Parts - Store ${id}`);

it('lists the default store first, then the nearest, and keeps the mark when a choice fails', async () => {
  await open({ 'PUT /user/defaultStoreId': { status: 500 } });
  await selected('5');
  expect(addresses()).toEqual(['5 Main St', '2 Main St', '9 Main St']);
  fireEvent.press(screen.getByText('9 Main St'));
  await screen.findByText('Something went wrong! We could not set default store.');
  await selected('5');
});

it('follows a chosen card to the top of the list', async () => {
  await open();
  await selected('5');
  const scroll = jest.spyOn(FlatList.prototype, 'scrollToOffset');
  fireEvent.press(screen.getByText('9 Main St'));
  await selected('9');
  expect(addresses()[0]).toBe('9 Main St');
  expect(scroll.mock.calls).toEqual([[{ offset: 0 }]]);
});

it('does not let a slow refresh take a choice back', async () => {
  const refresh = heldBack({ data: { defaultStoreId: '5' } });
  let { respond } = refresh;
  const { store } = await open({ 'GET /user/defaultStoreId': (request) => respond(request) });
  respond = () => ({ data: { defaultStoreId: '9' } });
  fireEvent.press(screen.getByText('9 Main St'));
  await selected('9');
  await act(async () => refresh.release());
  expect(getDefaultStoreId(store.getState())).toBe('9');
});

it('keeps the last of two quick choices', async () => {
  const slow = heldBack({ data: { defaultStoreId: '9' } });
  const { store } = await open({
    'PUT /user/defaultStoreId': (request) =>
      (request.data as { storeNumber: string }).storeNumber === '9'
        ? slow.respond(request)
        : { data: { defaultStoreId: '2' } },
  });
  await selected('5');
  fireEvent.press(screen.getByText('9 Main St'));
  fireEvent.press(screen.getByText('2 Main St'));
  await act(async () => slow.release());
  await selected('2');
  expect(getIsDefaultStoreLoading(store.getState())).toBe(false);
});

it('asks for the default store without a spinner on the products of the screens below', async () => {
  const { store, requests } = await open({ 'GET /user/defaultStoreId': heldBack({}).respond });
  expect(requests.some(({ url }) => url === '/user/defaultStoreId')).toBe(true);
  expect(getIsDefaultStoreLoading(store.getState())).toBe(false);
});

it.each(['list', 'map'])(
  "chooses for a flow in the %s, and passes the flow's options to the details",
  async (view) => {
    const options = { preselectedStoreId: '2', setPreselectedStoreId: jest.fn(() => of(true)) };
    const { navigation, requests } = await open({}, options);
    await selected('2');
    await waitFor(() => expect(addresses()[0]).toBe('5 Main St'));
    if (view === 'map') {
      fireEvent.press(screen.getByLabelText('Show stores on a map'));
      await act(async () => fireEvent.press(screen.getByLabelText('Store 9, 9 Main St')));
    }
    fireEvent.press(screen.getByText(view === 'map' ? 'Select Store' : '9 Main St'));
    expect(options.setPreselectedStoreId.mock.calls).toEqual([['9']]);
    expect(requests.map(({ method }) => method)).not.toContain('put');

    fireEvent.press(screen.getAllByText(view === 'map' ? '9 Main St' : 'Store Info').at(-1) ?? screen.root);
    expect(navigation.getCurrentRoute()?.params).toEqual({
      storeId: '9',
      distance: 9,
      storeDetailsOptions: options,
    });
  },
);

it.each([
  [12, 7],
  [17, 1],
  [9, 25], // what a turned map at the lowest level, 10, passes for
])(
  'searches the area at zoom level %p within %p miles, once the map has reported it',
  async (zoom, radius) => {
    const { requests } = await open();
    const searches = () => requests.filter(({ url }) => url === '/stores').map(({ params }) => params);
    fireEvent.press(screen.getByLabelText('Show stores on a map'));
    await act(async () => fireEvent.press(screen.getByText('Search this area')));
    expect(searches()).toMatchObject([{ location: '1,2', radius: 100 }]);

    moveMap(zoom);
    await act(async () => fireEvent.press(screen.getByLabelText('Store 9, 9 Main St')));
    fireEvent.press(screen.getByText('Search this area'));
    await waitFor(() => expect(searches()[1]).toMatchObject({ location: '3,4', radius, count: 25 }));
    await screen.findByLabelText('Store 9, 9 Main St');
    expect(screen.queryByText('Select Store')).toBeNull();
  },
);

it('takes an empty search for one around the phone', async () => {
  jest.spyOn(GooglePlacesService, 'getAddressCoordinates').mockReturnValue(of({ lat: 3, lng: 4 }));
  const { requests } = await open();
  const field = screen.getByPlaceholderText('Current Location');
  for (const text of ['Fargo', ' ']) {
    fireEvent.changeText(field, text);
    await act(async () => fireEvent(field, 'submitEditing', { nativeEvent: { text } }));
  }
  await screen.findByText('2 Main St');
  expect(centersOf(requests)).toEqual(['1,2', '3,4', '1,2']);
});

it('keeps a half-typed place until another kind of search takes its place', async () => {
  jest.spyOn(permissions, 'check').mockResolvedValue('granted');
  jest.spyOn(geolocation, 'areServicesOn').mockResolvedValue(true);
  await open();
  const field = screen.getByPlaceholderText('Current Location');
  fireEvent.changeText(field, 'Far');
  await act(async () => fireEvent.press(screen.getByLabelText(/^Use your current location/)));
  expect(field).toHaveDisplayValue('Far');

  fireEvent.press(screen.getByLabelText('Show stores on a map'));
  moveMap(12);
  await act(async () => fireEvent.press(screen.getByLabelText('Search this area')));
  expect(field).toHaveDisplayValue('');
});

describe('when the position arrives late', () => {
  function openWaiting() {
    const requests = serveApi({
      'GET /stores': { data: { stores } },
      'GET /user/defaultStoreId': { data: {} },
    });
    const at = (state: LocationState) => (
      <LocationContext value={state}>
        <StoreLocatorContainer />
      </LocationContext>
    );
    const { rerender } = render(at({ enabled: true }), { route: Routes.StoreLocator({}) });
    return {
      field: screen.getByPlaceholderText('Current Location'),
      searches: () => requests.filter(({ url }) => url === '/stores'),
      arrive: () => act(async () => rerender(at(here))),
    };
  }

  it('keeps the results of a typed place', async () => {
    jest.spyOn(GooglePlacesService, 'getAddressCoordinates').mockReturnValue(of({ lat: 3, lng: 4 }));
    const { field, searches, arrive } = openWaiting();
    fireEvent.changeText(field, 'Fargo');
    fireEvent(field, 'submitEditing', { nativeEvent: { text: 'Fargo' } });
    await screen.findByText('2 Main St');
    await arrive();
    expect(searches()).toMatchObject([{ params: { location: '3,4' } }]);
  });

  it('keeps what the shopper is typing', async () => {
    const { field, arrive } = openWaiting();
    fireEvent.changeText(field, 'Far');
    await arrive();
    expect(field).toHaveDisplayValue('Far');
  });
});

it('reports a failed search beside the message of an empty one', async () => {
  await open({ 'GET /stores': { status: 500 } });
  expect(screen.getByText('No stores in this area')).toBeTruthy();
  expect(screen.getByText(/There was a problem while searching for stores/)).toBeTruthy();
  expectLogged('error', 'There was a problem while searching for stores');
  fireEvent.press(screen.getByLabelText('Show stores on a map'));
  expect(screen.getByText('No stores near your location')).toBeTruthy();
});
