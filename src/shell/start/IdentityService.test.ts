import { UserType } from '@client/contract/customer/userEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { expectLogged, loggedRecords } from '@test/log';
import { setFlag } from '@test/setFlag';
import { EMPTY, firstValueFrom, NEVER } from 'rxjs';
import { APIClient, replaceTransport } from '@/core/api/APIClient';
import { UserStateRepositoryImpl as repository } from '@/core/api/UserStateRepositoryImpl';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { actions as garage } from '@/core/store/garage';
import { startApp } from '@/core/thunks/thunkFixture';
import { toasts$ } from '@/core/toasts/Toast';
import * as webSessions from '@/platform/system/endWebSessions';
import { recordedCalls } from '@/platform/vendors/recordCalls';
import { IdentityService } from './IdentityService';
import { SavedForLaterMigrationService } from './SavedForLaterMigrationService';

const guest = { userId: 'guest-1', type: UserType.GUEST };
const ann = { userId: 'ann', type: UserType.REGISTERED };
const credentials = { email: 'ann@example.com', password: 'secret-ann' };

let app: Awaited<ReturnType<typeof startApp>>;
let migrate: jest.SpyInstance;
const navigate = jest.fn();

beforeEach(async () => {
  jest.useFakeTimers();
  migrate = jest.spyOn(SavedForLaterMigrationService, 'migrateSavedForLater').mockReturnValue(EMPTY);
  navigate.mockClear();
  NavigationService.setDispatch(navigate);
  toasts$.next(new Map());
  app = await startApp();
});

describe('before the user changes', () => {
  it.each([
    ['a guest is back', undefined, guest, { isTold: true, isCleaned: false }],
    ['a registered user is back', undefined, ann, { isTold: true, isCleaned: true }],
    ['a guest signs in', guest, ann, { isTold: true, isCleaned: true }],
    ['a guest becomes a member', { ...guest, userId: 'ann' }, ann, { isTold: true, isCleaned: true }],
    ['only the profile is another', ann, { ...ann, firstName: 'Ann' }, { isTold: false, isCleaned: false }],
  ])('%s', async (_, previous, next, { isTold, isCleaned }) => {
    setFlag(LaunchDarklyFlags.EnablePushNotificationsPermissions, true);
    jest.spyOn(APIClient.user, 'getPushNotificationPreference').mockReturnValue(NEVER);
    app.dispatch(garage.getGarage.success({ vehicles: [{ id: '1' }], defaultVehicleId: '1' } as never));
    const endSessions = jest.spyOn(webSessions, 'endWebSessions').mockClear();
    const { trackingId } = app.getState().recommendations;
    recordedCalls.length = 0;

    await firstValueFrom(IdentityService.onBeforeIdentityChangeCallback(previous, next));
    await jest.advanceTimersByTimeAsync(0);

    const calls = recordedCalls.map(({ call, values }) => [call, ...values]);
    const expected = [
      ['setUserId', `${next.type}-${next.userId}`],
      ['setContactKey', next.userId],
      ['setAttribute', 'UserId', next.userId],
    ];
    expect(calls.filter(([call, name]) => call !== 'setAttribute' || name === 'UserId')).toEqual(
      isTold ? expect.arrayContaining(expected) : [],
    );
    // Or websites would take the next user for the last one.
    expect(endSessions).toHaveBeenCalledTimes(previous && isTold ? 1 : 0);
    expect(app.getState().garage.vehicles).toHaveLength(isCleaned ? 0 : 1);
    expect(app.getState().recommendations.trackingId !== trackingId).toBe(isTold);
  });

  it("the log learns who it is, but not what opens a member's orders", async () => {
    jest.spyOn(LaunchDarklyService, 'configure').mockRejectedValue(new Error('Down'));
    const profile = { ...ann, email: 'ann@example.com', lastName: 'Lee' };
    await firstValueFrom(
      IdentityService.onBeforeIdentityChangeCallback(profile, { ...profile, userId: 'ben' }),
    );
    await jest.advanceTimersByTimeAsync(0);
    expectLogged('info', 'NewRelicLogger reconfigured after identity change', {
      info: {
        oldUserProfile: expect.objectContaining({ userId: 'ann' }),
        newUserProfile: expect.objectContaining({ userId: 'ben' }),
      },
    });
    expectLogged('warn', 'Failed to configure LaunchDarklyService service with the specified identity');
    expect(JSON.stringify(loggedRecords())).not.toMatch(/ann@example|Lee/);
  });
});

it("migrates a user's saved-for-later items once, when they arrive", async () => {
  await firstValueFrom(IdentityService.init());
  expect(migrate).not.toHaveBeenCalled();
  await firstValueFrom(APIClient.auth.loginRegisteredUser(credentials));
  await firstValueFrom(IdentityService.init());
  expect(migrate.mock.calls).toEqual([['ann']]);
});

describe('when the system signs a user out', () => {
  const getToasts = () => [...toasts$.value.keys()].map(({ message }) => message);
  const loseSession = async () => {
    app.server.expireTokens();
    APIClient.garage.getGarage().subscribe({ error: () => {} });
    await jest.advanceTimersByTimeAsync(1500);
    return getToasts();
  };

  beforeEach(async () => {
    await firstValueFrom(IdentityService.init());
    await firstValueFrom(APIClient.auth.loginRegisteredUser(credentials));
    await jest.advanceTimersByTimeAsync(0);
  });

  it('says that it was for inactivity, and lets the user sign in', async () => {
    expect(await loseSession()).toEqual(['You have been logged out due to inactivity.']);
    expect(navigate.mock.lastCall).toMatchObject([{ payload: { name: 'Login' } }]);
    expect(app.getState().identity.syncIsLoading).toBe(false);
  });

  it('says so once there are screens when the first request of a start finds out', async () => {
    replaceTransport(app.server.transport);
    NavigationService.destroy();
    IdentityService.init();
    expect(await loseSession()).toEqual([]);
    NavigationService.setDispatch(navigate);
    expect(getToasts()).toEqual(['You have been logged out due to inactivity.']);
    expect(navigate.mock.lastCall).toMatchObject([{ payload: { name: 'Login' } }]);
  });

  it('reports a failed automatic sign-in after a password change', async () => {
    await firstValueFrom(repository.writeUserCredentials(credentials));
    app.server.passwords.ann = 'changed';
    expect(await loseSession()).toEqual(["Sorry, we couldn't log you in automatically."]);
    expect(navigate.mock.lastCall).toMatchObject([{ payload: { name: 'Login' } }]);
  });

  it('opens the notice of an expired password', async () => {
    await firstValueFrom(repository.writeUserCredentials(credentials));
    app.server.refuseNext('POST /auth', ErrorNames.EXPIRED_PASSWORD_ERROR);
    expect(await loseSession()).toEqual([]);
    expect(navigate).not.toHaveBeenCalled();
    expect(app.getState().identity.isUserPasswordExpired).toBe(true);
  });

  it('says nothing to one who signs out himself', async () => {
    await firstValueFrom(APIClient.auth.logout());
    await jest.advanceTimersByTimeAsync(1500);
    expect(toasts$.value.size).toBe(0);
    expect(navigate).not.toHaveBeenCalled();
  });
});
