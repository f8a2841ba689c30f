import { fakeStore } from '@test/fakes';
import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import MapView, { Marker } from 'react-native-maps';
import { NavigationService } from '@/core/navigation/NavigationService';
import * as phone from '@/platform/device/phone';
import { Map as StoreMap } from './Map';
import { moveMap } from './mapFixture';

const storeAt = (latitude: number) =>
  fakeStore({ id: String(latitude), coordinates: { latitude, longitude: 9 } });
const [first, second] = [storeAt(1), storeAt(2)];

afterEach(() => jest.restoreAllMocks());

it.each([
  [9.5, 0, undefined],
  [10, 0, 25],
  [12.7, 0, 7],
  [17.2, 0, 0.5],
  // A turned map shows more than its level says.
  [9.3, 10, 25],
])('reports zoom level %p, where %p is the lowest, as a radius of %p miles', (zoom, minZoomLevel, radius) => {
  const setSelectedRegion = jest.fn();
  render(<StoreMap minZoomLevel={minZoomLevel} setSelectedRegion={setSelectedRegion} />);
  const region = moveMap(zoom);
  expect(setSelectedRegion.mock.calls).toEqual([[region, radius]]);
});

it('follows a new list once it is ready, and the selected store, and leaves the zoom level as it is', async () => {
  const animateCamera = jest.spyOn(MapView.prototype, 'animateCamera');
  const { rerender } = render(<StoreMap stores={[second]} />);
  fireEvent(screen.getByLabelText('Map'), 'mapReady');
  const stores = [first, second];
  await act(async () => rerender(<StoreMap stores={stores} />));
  await act(async () => rerender(<StoreMap stores={stores} selectedStore={second} />));
  expect(animateCamera.mock.calls).toEqual(stores.map(({ coordinates }) => [{ center: coordinates }]));
});

it('goes to stores that were found before it was ready, but not to those it began with', async () => {
  const animateCamera = jest.spyOn(MapView.prototype, 'animateCamera');
  const { rerender } = render(<StoreMap stores={[first]} />);
  await act(async () => fireEvent(screen.getByLabelText('Map'), 'mapReady'));
  expect(animateCamera).not.toHaveBeenCalled();

  act(() => NavigationService.navigate('StoreLocator'));
  act(() => NavigationService.pop());
  rerender(<StoreMap stores={[second]} />);
  await act(async () => fireEvent(screen.getByLabelText('Map'), 'mapReady'));
  expect(animateCamera.mock.calls).toMatchObject([[{ center: second.coordinates }]]);
});

it('draws each pin once it is mounted, and creates one anew when its selection changes', async () => {
  const redraw = jest.spyOn(Marker.prototype, 'redraw');
  const stores = [first, second];
  const { rerender } = render(<StoreMap stores={stores} selectedStore={first} />);
  expect(screen.getAllByLabelText(/^Store/).map(({ props }) => props.tracksViewChanges)).toEqual([
    true,
    false,
  ]);
  expect(redraw).toHaveBeenCalledTimes(2);
  const pins = screen.getAllByLabelText(/^Store/);
  await act(async () => rerender(<StoreMap stores={stores} />));
  expect(redraw).toHaveBeenCalledTimes(3);
  expect(screen.getAllByLabelText(/^Store/).map((pin, index) => pin === pins[index])).toEqual([false, true]);
});

it.each([
  ['android', 0],
  ['ios', -1], // Apple's map counts from one level lower
] as const)(
  'limits its zoom levels on %s, and has no view while its screen is covered',
  (os, minZoomLevel) => {
    jest.replaceProperty(phone, 'phoneOS', os);
    render(<StoreMap minZoomLevel={-1} maxZoomLevel={30} />);
    expect(screen.getByLabelText('Map').props).toMatchObject({
      minZoomLevel,
      maxZoomLevel: 20,
      showsUserLocation: false,
    });
    act(() => NavigationService.navigate('StoreLocator'));
    expect(screen.queryByLabelText('Map', { includeHiddenElements: true })).toBeNull();
  },
);

it('comes back at the selected store, and leaves the camera alone until the new view is ready', async () => {
  const { rerender, navigation } = render(<StoreMap stores={[first, second]} selectedStore={second} />);
  fireEvent(screen.getByLabelText('Map'), 'mapReady');
  act(() => NavigationService.navigate('StoreLocator'));
  act(() => navigation.goBack());
  expect(screen.getByLabelText('Map').props.initialRegion).toMatchObject(second.coordinates);

  const animateCamera = jest.spyOn(MapView.prototype, 'animateCamera').mockClear();
  await act(async () => rerender(<StoreMap stores={[first]} />));
  expect(animateCamera).not.toHaveBeenCalled();
});
