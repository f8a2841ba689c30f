import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { loggedRecords } from '@test/log';
import { of } from 'rxjs';
import { permissions } from '@/platform/device/permissions';
import { marketingCloudBridge } from '@/platform/vendors/marketingCloud';
import { recordedCalls } from '@/platform/vendors/recordCalls';
import { AppActionService } from '../actions/AppActionService';
import { NavigationService } from '../navigation/NavigationService';
import { startApp } from '../thunks/thunkFixture';
import { getTimeZoneLabel } from './getTimeZoneLabel';
import { MarketingCloudUrlHandler } from './MarketingCloudUrlHandler';
import { PushAnalyticsService } from './PushAnalyticsService';
import { PushNotificationsService } from './PushNotificationsService';

const sdkCalls = () => recordedCalls.map(({ call, values }) => [call, ...values]);

beforeEach(() => {
  jest.clearAllMocks();
  recordedCalls.length = 0;
});

it.each([
  ['granted', 'granted'],
  ['blocked', 'blocked'],
  ['limited', 'denied'],
  ['unavailable', 'denied'],
] as const)('understands the permission "%s" as "%s"', async (status, expected) => {
  jest.spyOn(permissions, 'check').mockResolvedValueOnce(status);
  expect(await PushNotificationsService.getPushPermissionStatus()).toBe(expected);
});

it('applies what the user wants once the server knows it', async () => {
  const app = await startApp();
  app.respond({ 'PUT /user/notificationPreference/push': { shouldReceivePushNotifications: false } });
  await PushNotificationsService.updateUserPushPreference(true);
  expect(sdkCalls()).toEqual([['enablePush'], ['setAttribute', 'IsPushEnabled', 'True']]);

  app.respond({ 'GET /user/notificationPreference/push': { shouldReceivePushNotifications: false } });
  expect(await PushNotificationsService.retrieveAndSyncUserPushPreference()).toBe(false);
  expect(sdkCalls().slice(2)).toEqual([['disablePush'], ['setAttribute', 'IsPushEnabled', 'False']]);
});

it('changes nothing when the server does not answer', async () => {
  const app = await startApp();
  for (const method of ['GET', 'PUT']) {
    app.server.refuseNext(`${method} /user/notificationPreference/push`, ErrorNames.BAD_REQUEST);
  }
  expect(await PushNotificationsService.retrieveAndSyncUserPushPreference()).toBe(false);
  await PushNotificationsService.updateUserPushPreference(true);
  expect(sdkCalls()).toEqual([]);
  expect(loggedRecords().map(({ message }) => message)).toEqual(
    expect.arrayContaining([
      'Push Notifications: Could not retrieve user push preference',
      'Push Notifications: Could not update user push preference.',
    ]),
  );
});

it("reports a new user to the marketing cloud, and clears the previous user's values", () => {
  PushAnalyticsService.updateSFMCAttributesOnLogin({ userId: '7' });
  PushAnalyticsService.updateAttributesOnAddressChange({ city: 'Cary', state: 'NC', lastName: 'Ames' });
  expect(sdkCalls()).toEqual([
    ['setAttribute', 'UserId', '7'],
    ['setAttribute', 'VelmoraLoyaltyNumber', ''],
    ['setAttribute', 'LastName', ''],
    ['setAttribute', 'DeviceTimeZone', getTimeZoneLabel()],
    ['setAttribute', 'City', 'Cary'],
    ['setAttribute', 'State', 'NC'],
    ['setAttribute', 'LastName', 'Ames'],
    ['setAttribute', 'ZipCode', ''],
  ]);
});

it.each([
  ['2026-01-10', 'America/New_York', 'ET (UTC -8:00)'],
  ['2026-07-10', 'America/New_York', 'ET (UTC -7:00)'],
  ['2026-01-10', 'America/Phoenix', 'MT (UTC -8:00)'],
  ['2026-01-10', 'Europe/London', 'GMT'],
])('names the time zone: on %s, %s is "%s"', (now, timeZone, label) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(getTimeZoneLabel(timeZone)).toBe(label);
});

it('follows tapped links for as long as it listens, once there are screens to open', () => {
  const follow = jest.spyOn(AppActionService, 'createAndExecute').mockReturnValue(of(undefined));
  MarketingCloudUrlHandler.listenAndHandleUrls();
  marketingCloudBridge.sendEvent();
  marketingCloudBridge.sendEvent();
  expect(follow).not.toHaveBeenCalled();
  NavigationService.setDispatch(() => {});
  MarketingCloudUrlHandler.stopListening();
  marketingCloudBridge.sendEvent();
  expect(follow.mock.calls).toEqual([[expect.stringMatching(/^\/p\//)]]);
});
