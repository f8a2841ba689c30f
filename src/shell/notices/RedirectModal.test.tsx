import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { actions, getRedirectUrl } from '@/core/store/appLifecycle';
import { websiteUrl } from '@/core/texts/urlUtils';
import { RedirectModal } from './RedirectModal';

const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
const trackGAEvent = jest.spyOn(AnalyticsService, 'trackGAEvent').mockReturnValue();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

const endAnimations = () => act(() => jest.advanceTimersByTime(1000));

function askFor(url: string) {
  const { store } = render(<RedirectModal />);
  act(() => void store.dispatch(actions.updateRedirectUrl(url)));
  expect(screen.queryByRole('button')).toBeNull();
  act(() => void store.dispatch(actions.hideSplash()));
  endAnimations();
  return store;
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

it.each([
  ['/o/help?resetKey=s3cret&a=b', 'Go to Website?', `${websiteUrl}/o/help?resetKey=s3cret&a=b`],
  ['https://parts.example/?a=b', 'Open Link?', 'https://parts.example/?a=b'],
  ['//parts.example/', 'Open Link?', 'https://parts.example/'],
  ['javascript:alert(1)', 'Go to Website?', `${websiteUrl}/javascript:alert(1)`],
])('opens %s when the user agrees and the modal has gone', (url, title, opened) => {
  const store = askFor(url);
  expect(screen.getByText(title)).toBeVisible();
  press('Okay');
  expect(getRedirectUrl(store.getState())).toBeUndefined();
  expect(openUrl).not.toHaveBeenCalled();
  endAnimations();
  expect(openUrl.mock.calls).toEqual([[opened]]);
  expect(trackGAEvent.mock.calls).toEqual([
    [
      {
        category: 'mobile app link',
        action: 'outbound link to website',
        label: url.replace('s3cret', '<redacted>'),
      },
    ],
  ]);
});

it('opens and records nothing when the user declines', () => {
  const store = askFor('https://parts.example/');
  press('Cancel');
  endAnimations();
  expect(getRedirectUrl(store.getState())).toBeUndefined();
  expect(openUrl).not.toHaveBeenCalled();
  expect(trackGAEvent).not.toHaveBeenCalled();
});
