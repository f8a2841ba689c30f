import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { UserType } from '@client/contract/customer/userEnums';
import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { render } from '@test/render';
import { heldBack, serveApi, signIn } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { firstValueFrom } from 'rxjs';
import { LinkingService } from '@/core/actions/LinkingService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { APIClient } from '@/core/api/APIClient';
import { UserStateRepositoryImpl as repository } from '@/core/api/UserStateRepositoryImpl';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { NavigationService } from '@/core/navigation/NavigationService';
import { actions as velmora } from '@/core/store/velmora';
import { permissions } from '@/platform/device/permissions';
import * as alert from '@/platform/system/alert';
import { AccountUserProfile } from './AccountUserProfile';
import { ChangePassword } from './ChangePassword';

const ann = {
  userId: 'ann',
  type: UserType.REGISTERED,
  email: 'ann@example.com',
  firstName: 'Ann',
  lastName: 'Lee',
  phone: '6145550177',
  receiveEmailPreference: true,
  receiveSMSPreference: true,
};
const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));

beforeEach(async () => {
  await signIn(ann);
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

describe('the profile', () => {
  async function open(
    responses: Parameters<typeof serveApi>[0] = {},
    permission: 'granted' | 'blocked' = 'blocked',
  ) {
    jest.spyOn(permissions, 'check').mockResolvedValue(permission);
    setFlag(LaunchDarklyFlags.EnableReceiveTextNotifications, true);
    setFlag(LaunchDarklyFlags.EnablePushNotificationsPermissions, true);
    const requests = serveApi({
      'GET /user': { data: ann },
      'GET /user/notificationPreference/push': { data: { shouldReceivePushNotifications: true } },
      ...responses,
    });
    const rendered = render(<AccountUserProfile />, { route: 'UserProfile' });
    await settle();
    await settle();
    return { ...rendered, requests };
  }

  it.each([
    ['Receive Emails', 'receiveEmailPreference', 'saved', 200],
    ['Receive Emails', 'receiveEmailPreference', 'refused', 400],
    ['Receive Text Notifications', 'receiveSMSPreference', 'not answered', 502],
  ])(
    '"%s" sends %s alone, and goes back with a message unless it was saved: %s',
    async (name, field, _, status) => {
      const hasFailed = status !== 200;
      const { requests } = await open({
        'PATCH /user': hasFailed
          ? { status, data: { name: ErrorNames.BAD_REQUEST } }
          : { data: { ...ann, [field]: false } },
      });
      fireEvent.press(screen.getByRole('checkbox', { name }));
      await settle();
      expect(requests.flatMap(({ data }) => data ?? [])).toEqual([{ [field]: false }]);
      expect(screen.getByRole('checkbox', { name, checked: hasFailed })).toBeTruthy();
      expect(!!screen.queryByText(/Oops/)).toBe(hasFailed);
      expect(screen.getByRole('button', { name: 'Save', disabled: true })).toBeTruthy();
    },
  );

  const late = (ms: number, data: object) => () =>
    new Promise<{ data: object }>((resolve) => setTimeout(() => resolve({ data }), ms));

  it.each([
    ['fills in the reloaded profile', 'Ann', 'Anne'],
    ['keeps what the user has typed during the reload', 'Anna', 'Anna'],
  ])('%s', async (_, typed, shown) => {
    await open({ 'GET /user': late(2500, { ...ann, firstName: 'Anne' }) });
    fireEvent.changeText(screen.getByDisplayValue('Ann'), typed);
    await settle();
    expect(screen.getByDisplayValue(shown)).toBeTruthy();
  });

  it('keeps what the user has typed while they look at another screen, and reloads the rest', async () => {
    let stored = ann;
    await open({ 'GET /user': () => ({ data: stored }) });
    fireEvent.changeText(screen.getByDisplayValue('Ann'), 'Anna');
    fireEvent.press(screen.getByText('Delete Your Account'));
    await settle();
    stored = { ...ann, firstName: 'Anne', lastName: 'Bloom' };
    act(() => NavigationService.pop());
    await settle();
    expect(screen.getByDisplayValue('Anna')).toBeTruthy();
    expect(screen.getByDisplayValue('Bloom')).toBeTruthy();
  });

  it('shows the saved preference when an older profile arrives during the save', async () => {
    await open({
      'GET /user': late(2500, { ...ann, receiveEmailPreference: true }),
      'PATCH /user': late(1500, { ...ann, receiveEmailPreference: false }),
    });
    fireEvent.press(screen.getByRole('checkbox', { name: 'Receive Emails' }));
    await settle();
    await settle();
    expect(screen.getByRole('checkbox', { name: 'Receive Emails', checked: false })).toBeTruthy();
  });

  it('keeps the latest position of a switch while the one before it is saved', async () => {
    const saved = [false, true];
    await open({
      'PATCH /user': () => late(1500, { ...ann, receiveEmailPreference: saved.shift() })(),
    });
    const emails = () => screen.getByRole('checkbox', { name: 'Receive Emails' });
    fireEvent.press(emails());
    fireEvent.press(emails());
    for (let seconds = 1; seconds <= 4; seconds++) {
      await settle();
      expect(emails()).toBeChecked();
    }
    expect(saved).toEqual([]);
  });

  it('shows what an earlier visit has saved, as soon as that is answered', async () => {
    const optedOut = { ...ann, receiveEmailPreference: false };
    const saved = heldBack({ data: optedOut });
    const profiles = [ann, optedOut];
    await open({ 'GET /user': () => ({ data: profiles.shift() }), 'PATCH /user': saved.respond });
    fireEvent.press(screen.getByRole('checkbox', { name: 'Receive Emails' }));
    await settle();
    screen.unmount();
    render(<AccountUserProfile />, { route: 'UserProfile' });
    await settle();
    saved.release();
    await settle();
    expect(screen.getByRole('checkbox', { name: 'Receive Emails', checked: false })).toBeTruthy();
    expect(screen.getByRole('button', { name: 'Save', disabled: true })).toBeTruthy();
  });

  const push = (checked: boolean) => screen.getByRole('checkbox', { name: /Push/, checked });

  it.each([
    ['CANCEL', 'Cancel', false],
    ['SETTINGS', 'Settings', true],
  ])(
    'stores the wish for push although the phone blocks it, and follows "%s"',
    async (text, action, isOn) => {
      const showAlert = jest.spyOn(alert, 'showAlert').mockImplementation(() => {});
      const openSettings = jest.spyOn(LinkingService, 'openSettings').mockClear().mockResolvedValue();
      const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockClear().mockReturnValue();
      const { requests } = await open({ 'PUT /user/notificationPreference/push': { data: {} } });
      fireEvent.press(push(false));
      await settle();
      expect(push(true)).toBeTruthy();
      act(() => showAlert.mock.lastCall?.[2]?.find((button) => button.text === text)?.onPress?.());
      expect(push(isOn)).toBeTruthy();
      expect(openSettings).toHaveBeenCalledTimes(isOn ? 1 : 0);
      expect(requests.at(-1)?.data).toEqual({ shouldReceivePushNotifications: true });
      expect(track.mock.calls).toEqual([
        [{ category: 'push notifications', action: 'Receive Push Notifications', label: 'on' }],
        [{ category: 'push notifications', action, label: 'click' }],
      ]);
    },
  );

  it.each([
    ['refused', 400],
    ['not answered', 502],
  ])('goes back with a message when the wish for push was %s', async (_, status) => {
    await open(
      {
        'GET /user/notificationPreference/push': { data: { shouldReceivePushNotifications: false } },
        'PUT /user/notificationPreference/push': { status, data: { name: ErrorNames.BAD_REQUEST } },
      },
      'granted',
    );
    fireEvent.press(push(false));
    expect(push(true)).toBeTruthy();
    await settle();
    expect(push(false)).toBeTruthy();
    expect(screen.getByText(/Oops/)).toBeTruthy();
  });

  it.each([
    ['granted', true],
    ['blocked', false],
  ] as const)('back in the app with the permission %s, push is on: %s', async (status, isOn) => {
    const listen = jest.spyOn(AppState, 'addEventListener').mockClear();
    const { requests } = await open({}, 'granted');
    expect(push(true)).toBeTruthy();
    const sent = requests.length;
    jest.spyOn(permissions, 'check').mockResolvedValue(status);
    for (const state of ['background', 'active'] as const) {
      act(() => {
        for (const [, listener] of listen.mock.calls) listener(state);
      });
    }
    await settle();
    expect(push(isOn)).toBeTruthy();
    expect(requests).toHaveLength(sent);
  });

  it('offers the Velmora notifications only to a member', async () => {
    setFlag(LaunchDarklyFlags.EnableVelmoraNotifications, true);
    const { navigation, store } = await open();
    expect(screen.queryByText('Velmora Notifications')).toBeNull();
    act(() => void store.dispatch(velmora.fetchMemberProfile.success({} as VelmoraProfile)));
    fireEvent.press(screen.getByText('Velmora Notifications'));
    expect(navigation.getCurrentRoute()?.name).toBe('VelmoraNotifications');
  });

  it.each([
    ['none', 'CloseAccount'],
    ['https://survey.example/delete', 'CustomerSurvey'],
  ])('with the survey %s, deleting the account opens %s', async (url, route) => {
    setFlag(LaunchDarklyFlags.ConfigureDeleteProfileCustomerSurveyUrl, url);
    const { navigation } = await open();
    fireEvent.press(screen.getByText('Delete Your Account'));
    expect(navigation.getCurrentRoute()?.name).toBe(route);
  });
});

describe('changing the password', () => {
  async function change(response: Parameters<typeof serveApi>[0][string]) {
    serveApi({ 'PUT /user/password/change': response });
    const rendered = render(<ChangePassword />, { route: 'ChangePassword', openedFrom: ['Home'] });
    await settle();
    fireEvent.changeText(screen.getByPlaceholderText(/Current Password/), 'Old-123');
    fireEvent.changeText(screen.getByPlaceholderText(/New Password/), 'Fresh-9');
    fireEvent.press(screen.getByText('Save Password'));
    await settle();
    await settle();
    return rendered;
  }

  it.each([true, false])('replaces credentials only if some are remembered: %s', async (isRemembered) => {
    if (isRemembered)
      await firstValueFrom(repository.writeUserCredentials({ email: ann.email, password: 'Old-123' }));
    const { navigation } = await change({ data: '' });
    expect(navigation.getCurrentRoute()?.name).toBe('Home');
    const stored = await firstValueFrom(repository.readUserCredentials());
    expect(stored?.password).toBe(isRemembered ? 'Fresh-9' : undefined);
  });

  it('says that the password may be changed when nobody knows, and does not try it out', async () => {
    const login = jest.spyOn(APIClient.auth, 'loginRegisteredUser').mockClear();
    await change({ status: 504 });
    expect(screen.getByText(/Your password may have been changed/)).toBeTruthy();
    expect(login).not.toHaveBeenCalled();
  });

  it.each([
    [403, ErrorNames.LOGIN_TEMPORARY_NOT_ALLOWED, { waitTime: 30 }, /Please wait 30 seconds before/],
    [400, ErrorNames.BAD_REQUEST, { errors: { newPassword: { message: 'Used before' } } }, 'Used before'],
  ])('explains a refusal: %s %s', async (status, name, data, text) => {
    await change({ status, data: { name, data } });
    expect(screen.getByText(text)).toBeTruthy();
  });

  it('signs a locked account out and raises the notice', async () => {
    const { store } = await change({ status: 403, data: { name: ErrorNames.ACCOUNT_DISABLED } });
    await waitFor(() => expect(store.getState().identity.lockedOutUserEmail).toBe(ann.email));
    expect(screen.getByText('You are signed out')).toBeTruthy();
    expect(screen.queryByDisplayValue(/Old-123|Fresh-9/)).toBeNull();
  });
});
