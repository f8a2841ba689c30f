import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { LocationContext, type LocationState } from '@/core/device/LocationProvider';
import { PermissionService } from '@/core/device/PermissionService';
import { geolocation } from '@/platform/device/geolocation';
import { permissions } from '@/platform/device/permissions';
import { CurrentLocationButton } from './CurrentLocationButton';
import { PermissionRationaleModal } from './PermissionRationaleModal';
import { PERMISSION_RATIONALE } from './permissionRationale';

jest.mock('@/platform/device/permissions', () => ({ permissions: { check: jest.fn(), request: jest.fn() } }));

const location = { coords: { latitude: 1, longitude: 2, accuracy: 5 }, timestamp: 1 };
const load = jest.fn();
const button = (state: LocationState, withInitialLoad = false) => (
  <LocationContext value={state}>
    <CurrentLocationButton
      accessibilityLabel="Locate"
      loadFromLocation={load}
      withInitialLoad={withInitialLoad}
      permissionRationale={PERMISSION_RATIONALE}
      useLocalRationale
    />
  </LocationContext>
);

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(geolocation, 'areServicesOn').mockResolvedValue(true);
  jest.mocked(permissions.check).mockResolvedValue('denied');
});

it.each([
  [true, 1],
  [false, 0],
])('with location first reported as %p, loads %p times by itself', (enabled, times) => {
  const { rerender } = render(button({}, true));
  rerender(button({ enabled }, true));
  rerender(button({ enabled: true, location }, true));
  rerender(button({ enabled: true, location: { ...location } }, true));
  expect(load).toHaveBeenCalledTimes(times);
});

it.each([
  ['granted', [[location.coords]]],
  ['blocked', []],
] as const)('explains, asks, and with the answer "%s" handles a late position', async (answer, calls) => {
  jest.mocked(permissions.request).mockResolvedValue(answer);
  const { rerender } = render(button({ enabled: false }));
  fireEvent.press(screen.getByLabelText('Locate'));
  const accept = await screen.findByLabelText('Enable Location');
  expect(permissions.request).not.toHaveBeenCalled();
  await act(async () => fireEvent.press(accept));
  expect(screen.queryByText('Need to find a Store?')).toBeNull();

  rerender(button({ enabled: true, location }));
  expect(load.mock.calls).toEqual(calls);
});

it('declines a rationale request that is replaced or left behind', async () => {
  const { unmount } = render(<PermissionRationaleModal permissionRationale={PERMISSION_RATIONALE} />);
  const answers: boolean[] = [];
  const ask = () =>
    act(
      async () =>
        void PermissionService.showPermissionRationale('location', PERMISSION_RATIONALE, true).then(
          (answer) => answers.push(answer),
        ),
    );
  await ask();
  await ask();
  expect(answers).toEqual([false]);
  unmount();
  await act(async () => {});
  expect(answers).toEqual([false, false]);
});
