/*
 * Checks how links from outside are followed and how links out of the app are opened, with the
 * phone's linking module mocked. Importing LinkingService creates the service, which registers its
 * URL listener at once; the tests call that listener through `arrive`, as the phone would. What
 * the service opens is read from the calls to `linking.open`.
 */
import { Observable, of, throwError } from 'rxjs';
import { linking } from '@/platform/system/linking';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { NavigationService } from '../navigation/NavigationService';
import { AppActionService } from './AppActionService';
import { callCustomerService, callPhone, messagePhone, openMap } from './contactUtils';
import { LinkingService } from './LinkingService';

jest.mock('@/platform/system/linking', () => ({
  linking: { addUrlListener: jest.fn(), getInitialUrl: jest.fn(), canOpen: jest.fn(), open: jest.fn() },
}));

/**
 * Has to be read while the module loads, since clearAllMocks in beforeEach erases the
 * registration.
 */
const arrive = jest.mocked(linking.addUrlListener).mock.calls[0]?.[0];
const opened = () => jest.mocked(linking.open).mock.calls.flat();

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(linking.canOpen).mockResolvedValue(true);
});

// The three mocked results play different parts: the first fails, the second never completes and
// so can be cancelled, and the third completes.
it('follows the latest link that arrives, once there are screens and also after one that failed', () => {
  const leave = jest.fn();
  const trackAppLaunch = jest.spyOn(AnalyticsService, 'trackAppLaunch').mockReturnValue();
  const follow = jest
    .spyOn(AppActionService, 'createAndExecute')
    .mockReturnValueOnce(throwError(() => new Error('no home')))
    .mockReturnValueOnce(new Observable(() => leave))
    .mockReturnValueOnce(of(undefined));
  // The first two arrive while the app starts, or while a maintenance page is up.
  for (const url of ['/early', '/a']) arrive?.(url);
  expect(follow).not.toHaveBeenCalled();
  // Setting a dispatch stands for the screens being there. Only the waiting `/a` is followed now,
  // as it had already replaced `/early`.
  NavigationService.setDispatch(() => {});
  for (const url of ['/b', '/c']) arrive?.(url);
  expect(follow.mock.calls).toEqual([
    ['/a', true],
    ['/b', true],
    ['/c', true],
  ]);
  // `/c` cancels `/b`, which is still running. That `/b` was followed at all shows that the
  // failure of `/a` did not end the listening.
  expect(leave).toHaveBeenCalledTimes(1);
  // Launches are tracked on arrival, so the dropped `/early` counts as well.
  expect(trackAppLaunch.mock.calls).toEqual([['/early'], ['/a'], ['/b'], ['/c']]);
});

it('waits two seconds for the link that started the app', async () => {
  jest.useFakeTimers();
  // This promise never settles, so only the timeout can end the wait.
  jest.mocked(linking.getInitialUrl).mockReturnValueOnce(new Promise(() => {}));
  const late = LinkingService.getInitialURL();
  // The timer must exist before the clock moves, which is why the call above is not awaited first.
  jest.advanceTimersByTime(2000);
  expect(await late).toBeNull();
  jest.mocked(linking.getInitialUrl).mockResolvedValueOnce('/a');
  expect(await LinkingService.getInitialURL()).toBe('/a');
  jest.mocked(linking.getInitialUrl).mockRejectedValueOnce(new Error('no activity'));
  expect(await LinkingService.getInitialURL()).toBeNull();
});

// `canOpen` says yes to all URLs up to the last one, so the refusals in the loop come from the
// service's own checks. They must hold despite spaces, line breaks and capital letters in the
// scheme.
it('opens what the phone can open and what runs no code', async () => {
  await LinkingService.openUrl('https://evil.example/');
  for (const url of [
    'javascript:alert(1)',
    ' java\nscript://x/%0Aalert(1)',
    'data:text/html,a',
    'file:///a',
    'intent://scan/#Intent;package=com.evil;end',
    'intent://no host/#Intent;package=com.evil;end',
    'Android-App://com.evil',
  ]) {
    await expect(LinkingService.openUrl(url)).rejects.toThrow(`Cannot open URL: ${url}`);
  }
  jest.mocked(linking.canOpen).mockResolvedValue(false);
  await expect(LinkingService.openUrl('app://a')).rejects.toThrow('Cannot open URL: app://a');
  expect(opened()).toEqual(['https://evil.example/']);
});

it('opens the dialer, the messages and the map', async () => {
  callPhone('9195550142');
  messagePhone('9195550142');
  callCustomerService();
  openMap({ label: 'Store #1', address: '1 A & B St', coordinates: '35.1,-78.6' });
  await Promise.resolve();
  // The label and the address are encoded, so that & and # stay part of the search text: `#1`
  // becomes `%231`.
  expect(opened()).toEqual([
    'tel:+1-919-555-0142',
    'sms:+19195550142',
    'tel:+18005556782',
    'maps://35.1,-78.6?q=1%20A%20%26%20B%20St,%20Store%20%231',
  ]);
});
