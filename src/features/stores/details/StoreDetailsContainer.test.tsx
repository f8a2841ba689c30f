import { ErrorNames } from '@client/contract/errors/ErrorNames';
import type { Store } from '@client/contract/vehicles/store';
import { fakeStore } from '@test/fakes';
import { loggedMessages } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { fireEvent, screen } from '@testing-library/react-native';
import { EMPTY, throwError } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LocationContext } from '@/core/device/LocationProvider';
import { type RouteName, Routes, type RouteTarget } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { StoreDetailsContainer } from './StoreDetailsContainer';

// A tenth of a degree north of the store.
const here = { location: { coords: { latitude: 35.88, longitude: -78.64, accuracy: 5 }, timestamp: 1 } };

async function open(
  fields: Partial<Store> = {},
  params: Partial<RouteParams['StoreDetails']> = {},
  openedFrom: RouteTarget[] = [],
) {
  serveApi({
    'GET /stores/8968': { data: fakeStore(fields) },
    'GET /stores/0': { status: 404, data: { name: ErrorNames.NOT_FOUND, message: 'Gone' } },
    'GET /stores/1': { status: 500 },
  });
  const rendered = render(
    <LocationContext value={here}>
      <StoreDetailsContainer />
    </LocationContext>,
    { route: Routes.StoreDetails({ storeId: '8968', ...params }), openedFrom },
  );
  await screen.findByText(/^(Store Hours|Sorry, the store details were not found!)$/);
  return rendered;
}

it('shows phone, hours and the distance from the device', async () => {
  await open({
    phone: '+16145550100',
    hoursByDate: [
      { date: '2026-06-07', isClosed: true },
      { date: '2026-06-08', isClosed: false, open: '07:30', close: '21:00' },
    ],
  });
  for (const label of ['Phone Number (614) 555-0100', 'Store Distance 6.9 mi', 'Store is currently Closed'])
    expect(screen.getByLabelText(label)).toBeTruthy();
  for (const text of ['Store 8968', 'Sunday', 'Monday', '7:30 AM - 9:00 PM'])
    expect(screen.getByText(text)).toBeTruthy();
  expect(screen.queryByText('Free In-Store Services')).toBeNull();
});

it('takes a given distance of 0', async () => {
  await open({}, { distance: 0 });
  expect(screen.getByText('0 mi')).toBeTruthy();
});

it.each(['0', '1'])(
  'shows nothing but the lack of a store that is gone or fails to load (%s)',
  async (storeId) => {
    await open({}, { storeId });
    expect(screen.getByText('Sorry, the store details were not found!')).toBeTruthy();
    expect(screen.queryByLabelText('Navigate to Stores Screen')).toBeNull();
    expect(loggedMessages('error')).not.toContain(defaultErrorMessage);
  },
);

it('chooses for a flow', async () => {
  const setPreselectedStoreId = jest.fn(() => throwError(() => new Error('Down')));
  await open({}, { storeDetailsOptions: { preselectedStoreId: '1', setPreselectedStoreId } });
  fireEvent.press(screen.getByText('Select Store'));
  expect(setPreselectedStoreId.mock.calls).toEqual([['8968']]);
  await screen.findByText('Something went wrong! We could not set default store.');
});

it.each<[string, RouteName[], RouteName[]]>([
  ['back to the results below', ['StoreLocator'], ['StoreLocator']],
  ['to a new search', ['StoreLocator', 'Home'], ['StoreLocator', 'Home', 'StoreDetails', 'StoreLocator']],
])('its pin leads %s', async (_, openedFrom, openScreens) => {
  const { navigation } = await open({}, {}, openedFrom as RouteTarget[]);
  fireEvent.press(screen.getByLabelText('Navigate to Stores Screen'));
  expect(navigation.getRootState()?.routes.map(({ name }) => name)).toEqual(openScreens);
});

it("marks a flow's store as the chosen one", async () => {
  await open({}, { storeDetailsOptions: { preselectedStoreId: '8968' } });
  expect(screen.getByRole('button', { name: 'Your Store', disabled: true })).toBeTruthy();
});

it('tracks and follows service links, the call and the scanner', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();
  const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
  const create = jest.spyOn(AppActionService, 'create').mockReturnValue({ execute: () => EMPTY } as never);
  const { navigation } = await open({
    phone: '+16145550100',
    inStoreServices: [
      { service: 'Battery Testing', description: '', moreInfoUrl: '/batteries' },
      { service: 'Recycling', description: '', moreInfoUrl: '/recycling', label: 'Where It Goes' },
      { service: 'Wipers', description: '' },
    ],
  });
  for (const text of ['Learn More', 'Where It Goes', 'Call', 'Scan a Product Barcode'])
    fireEvent.press(screen.getByText(text));
  expect(track.mock.calls.map(([event]) => Object.values(event))).toEqual([
    ['store detail screen 8968 - free in store services', 'battery testing', 'learn more'],
    ['store detail screen 8968 - free in store services', 'recycling', 'learn more'],
    ['store detail screen', 'footer card', 'call store 8968'],
    ['store detail screen 8968', 'footer card', 'scan a product barcode'],
  ]);
  expect(create.mock.calls).toEqual([['/batteries'], ['/recycling']]);
  expect(openUrl).toHaveBeenCalledWith('tel:+16145550100');
  expect(navigation.getCurrentRoute()?.name).toBe('ProductBarcodeScanner');
});
