import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { of } from 'rxjs';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { actions as appLifecycle } from '@/core/store/appLifecycle';
import { actions as config } from '@/core/store/config';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { ForcedUpdate } from './ForcedUpdate';
import { RemoteMaintenancePage } from './RemoteMaintenancePage';
import { ServiceMaintenancePage } from './ServiceMaintenancePage';

const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
const trackView = jest.spyOn(AnalyticsService, 'trackView').mockReturnValue();
const retrieveFlag = jest.spyOn(LaunchDarklyService, 'retrieveFlag$').mockReturnValue(of(true as never));
const listen = jest.spyOn(AppState, 'addEventListener');

beforeEach(() => jest.clearAllMocks());

it('leads from the announced maintenance to the website that the server named, if that is allowed', () => {
  const { store, unmount } = render(<RemoteMaintenancePage />);
  act(() => void store.dispatch(config.getSourceUrl.success('https://shop.example')));
  expect(screen.getByText(/Until then please visit the website$/)).toBeVisible();
  fireEvent.press(screen.getByRole('button', { name: 'Visit the Website' }));
  expect(openUrl.mock.calls).toEqual([['https://shop.example']]);

  unmount();
  retrieveFlag.mockReturnValueOnce(of(false as never));
  render(<RemoteMaintenancePage />);
  expect(screen.getByText(/We should be back online shortly\.$/)).toBeVisible();
  expect(screen.queryByRole('button')).toBeNull();
});

it('calls customer care, and opens the app store', () => {
  render(<ServiceMaintenancePage />);
  fireEvent.press(screen.getByRole('link'));
  render(<ForcedUpdate />);
  fireEvent.press(screen.getByRole('button', { name: 'Update Application Button' }));
  expect(openUrl.mock.calls.flat()).toEqual([expect.stringMatching(/^tel:/), buildConfig('APP_STORE_URL')]);
});

it('reports the view of a page behind no splash, and again when the app comes back', () => {
  AppState.currentState = 'active';
  const { store } = render(<ForcedUpdate />);
  expect(trackView).not.toHaveBeenCalled();
  act(() => void store.dispatch(appLifecycle.hideSplash()));
  expect(trackView.mock.calls).toEqual([[{ screen: 'ForcedUpdate' }]]);

  for (const state of ['background', 'active'] as const) {
    for (const [event, listener] of listen.mock.calls) if (event === 'change') listener(state);
  }
  expect(trackView).toHaveBeenCalledTimes(2);
});
