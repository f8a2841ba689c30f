import { fakeStore } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Subject } from 'rxjs';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LocationContext } from '@/core/device/LocationProvider';
import { LocationService } from '@/core/device/LocationService';
import { FontSizeContext } from '@/ui/base/useFontSizeScaleFactor';
import { StoreTray } from './StoreTray';
import { StoreTrayItem } from './StoreTrayItem';

const position = { coords: { latitude: 1, longitude: 2, accuracy: 5 }, timestamp: 1 };
const stores = ['1', '2', '3', '4'].map((id) => fakeStore({ id, distanceMiles: 2.345 }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function open({
  selectedId = '2',
  enabled = true,
  isVisible = true,
  status = 200,
  hasPosition = true,
  lastPosition = undefined as typeof position | undefined,
  hasOwnChoice = true,
  setDefaultStore = () => ({}),
} = {}) {
  jest.spyOn(AnalyticsService, 'trackStoreSearch').mockReturnValue();
  jest.spyOn(LocationService, 'getCurrentLocation').mockResolvedValue(hasPosition ? position : null);
  const requests = serveApi({
    'GET /stores': { status, data: { stores } },
    'PUT /user/defaultStoreId': setDefaultStore,
  });
  const props = {
    hideTray: jest.fn(),
    trackTrayHiding: jest.fn(),
    selectStore: jest.fn(),
    goToStoreLocator: jest.fn(),
  };
  render(
    <LocationContext value={{ enabled, location: lastPosition }}>
      <StoreTray
        {...props}
        selectStore={hasOwnChoice ? props.selectStore : undefined}
        isVisible={isVisible}
        selectedStore={fakeStore({ id: selectedId, phone: '+16145550100' })}
      />
    </LocationContext>,
  );
  return { ...props, requests };
}

/** Nearby stores take no touch in their first half second. */
async function findSettled(store: string) {
  const row = await screen.findByText(store);
  act(() => jest.advanceTimersByTime(500));
  return row;
}

it.each([
  ['2', ['2', '1', '3', '4']],
  ['9', ['9', '1', '2', '3']],
])('shows the selected store %s and three others', async (selectedId, ids) => {
  const { requests } = open({ selectedId });
  expect(await screen.findAllByText('2.3 mi')).toHaveLength(3);
  expect(screen.getAllByText(/^Raleigh - /).map(({ props }) => props.children)).toEqual(
    ids.map((id) => `Raleigh - ${id}`),
  );
  expect(requests).toMatchObject([{ params: { location: '1,2', radius: 100, count: 4 } }]);
});

it.each([
  [1, 1],
  [1.5, 2],
])('gives a name and an address in text of %s times the size %s lines', (size, lines) => {
  render(
    <FontSizeContext value={size}>
      <StoreTrayItem store={fakeStore({ id: '2' })} />
    </FontSizeContext>,
  );
  for (const text of ['Raleigh - 2', /, NC /])
    expect(screen.getByText(text)).toHaveProp('numberOfLines', lines);
});

it.each([{ isVisible: false }, { enabled: false }, { hasPosition: false }])(
  'sends nothing with %p',
  async (state) => {
    const { requests } = open(state);
    await act(async () => {});
    expect(requests).toEqual([]);
    expect(!!screen.queryByText('Enable Location Services')).toBe('enabled' in state);
    expect(!!screen.queryByText('No stores near your location')).toBe('hasPosition' in state);
  },
);

it('searches around the last known position when there is no current one', async () => {
  const lastPosition = { ...position, coords: { ...position.coords, latitude: 3 } };
  const { requests } = open({ hasPosition: false, lastPosition });
  await screen.findByText('Raleigh - 4');
  expect(requests).toMatchObject([{ params: { location: '3,2' } }]);
});

it('says when the search has failed', async () => {
  open({ status: 500 });
  await screen.findByText('No stores near your location');
  await screen.findByText(/There was a problem while searching for stores/);
  expectLogged('error', 'Error loading stores');
});

it('changes no store for a tap that was on its way when the nearby ones came in', async () => {
  const { selectStore } = open();
  fireEvent.press(await screen.findByText('Raleigh - 3'));
  expect(selectStore).not.toHaveBeenCalled();
  fireEvent.press(await findSettled('Raleigh - 3'));
  expect(selectStore).toHaveBeenCalledTimes(1);
});

it('stays open when a selection fails, and closes when one succeeds', async () => {
  const { selectStore, hideTray, trackTrayHiding } = open();
  const [failing$, succeeding$] = [new Subject(), new Subject<void>()];
  selectStore.mockReturnValueOnce(failing$).mockReturnValueOnce(succeeding$);
  fireEvent.press(await findSettled('Raleigh - 3'));
  expect(screen.getByLabelText('Loading Indicator')).toBeTruthy();
  act(() => failing$.error(new Error('Down')));
  expect(screen.queryByLabelText('Loading Indicator')).toBeNull();
  expect(hideTray).not.toHaveBeenCalled();

  fireEvent.press(screen.getByText('Raleigh - 4'));
  act(() => succeeding$.next());
  expect(selectStore.mock.calls).toEqual([['3'], ['4']]);
  expect(hideTray).toHaveBeenCalledTimes(1);
  expect(trackTrayHiding).not.toHaveBeenCalled();

  fireEvent.press(screen.getByLabelText('Close Tray'));
  expect(trackTrayHiding).toHaveBeenCalledTimes(1);
});

it('changes the default store unless it is told otherwise, and stays open without a word when that fails', async () => {
  const failure = { status: 400, data: { name: 'BadRequestError', message: 'No' } };
  const responses = [failure, { data: { defaultStoreId: '4' } }];
  const { hideTray } = open({ hasOwnChoice: false, setDefaultStore: () => responses.shift() ?? failure });
  fireEvent.press(await findSettled('Raleigh - 4'));
  await waitFor(() => expectLogged('error', 'Failed action in observable thunk'));
  expect(screen.queryByText(/went wrong/)).toBeNull();
  expect(hideTray).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('Raleigh - 4'));
  await waitFor(() => expect(hideTray).toHaveBeenCalledTimes(1));
});

it.each([
  ['Store Info', 'store info 2'],
  ['Call Store', 'call store 2'],
  ['Navigate to Store', 'direction to store 2'],
])('tracks "%s" and closes', (button, label) => {
  jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockClear().mockReturnValue();
  const { hideTray } = open({ enabled: false });
  fireEvent.press(screen.getByLabelText(button));
  expect(track.mock.calls).toEqual([[{ category: 'home screen', action: 'store tray', label }]]);
  expect(hideTray).toHaveBeenCalledTimes(1);
});
