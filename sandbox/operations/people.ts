import type { LoggerService } from '@client/core/logger/LoggerService';
import { firstValueFrom as get } from 'rxjs';
import { websiteUrl } from '../addresses';
import { verificationCode } from '../world/account';
import { home } from './home';
import type { Shop } from './openShop';

/** Contract tests for accounts, their data, and public content. */
export function peopleOperations(shop: Shop) {
  shop.testCalls([
    ['the status', ({ serverStatus }) => serverStatus.getServerStatus(), { status: 200 }],
    ['the version', ({ config }) => config.getApiConfig(), { version: '33.0.0' }],
    ['the website', ({ config }) => config.getClientSourceUrl('native_app'), { source: websiteUrl }],
    ['rebates', ({ deal }) => deal.getDeals({ pageToken: 'DC_' }), { deals: [{ type: 'other' }, {}] }],
    ['a page', ({ component }) => component.getComponent('purchase_terms'), { type: 'html' }],
    ['who a guest is', ({ user }) => user.getUserProfile(), { type: 'guest' }],
    [
      'whether an address is right',
      ({ delivery }) =>
        delivery.verifyAddress({ addressLine1: '5 Oak St', city: 'Cleveland', state: 'OH', zip: '43215' }),
      { isValid: false, addressCandidates: [{ city: 'Columbus' }, { city: 'Cleveland' }] },
    ],
  ]);

  test('the log is taken', async () => {
    const deviceInformation = { os: 'android', client: 'native_app', device: 'mobile' };
    const logger = shop.newGuest({ useLogger: true, deviceInformation }).api.logger as LoggerService;
    logger.info('Started', { screens: 3 });
    expect(await get(logger.flush())).toHaveProperty('requestId');
    logger.unsubscribe();
  });

  test('a guest registers, changes the profile and leaves', async () => {
    const { auth, user } = shop.newGuest();
    const logonId = 'nia@example.com';
    expect(await get(user.checkUserExistence(logonId))).toBe(false);
    const { profile } = await get(
      auth.createUserProfile(
        {
          logonId,
          logonPassword: 'First 1!',
          firstName: 'Nia',
          lastName: 'Usher',
          phone: '6145550188',
          receiveEmailPreference: true,
          receiveSMSPreference: false,
        },
        { transferUserState: true },
      ),
    );
    expect(await get(user.checkUserExistence(logonId))).toBe(true);
    expect(await get(user.updateUserProfilePartial({ lastName: 'Ashby' }))).toEqual({
      ...profile,
      lastName: 'Ashby',
    });
    await get(user.setPushNotificationPreference(false));
    expect(await get(user.getPushNotificationPreference())).toEqual({
      shouldReceivePushNotifications: false,
    });
    await get(auth.logout());
    expect(await get(user.getUserProfile())).toMatchObject({ type: 'guest' });
  });

  test('a forgotten password is replaced by mail or with a code', async () => {
    const { auth, user } = shop.newGuest();
    const email = 'shortname@example.com';
    expect(await get(user.requestPasswordResetStatus({ logonId: email }))).toMatchObject({
      phoneNumber: '6145550108',
    });
    await get(user.requestPasswordReset(email));
    const resetKey = Buffer.from(email).toString('base64url');
    expect(await get(user.decodeResetKey(resetKey))).toMatchObject({ email });
    await get(user.resetPasswordByEmail({ email, resetKey, logonPassword: 'Second 2?' }));

    const { challengeId } = await get(auth.getLoginCode({ logonId: email, transferMethod: 'message' }));
    const response = { logonId: email, validationCode: verificationCode };
    const { newSDK, login } = await get(auth.loginUsingCode(response, true, challengeId));
    await get(newSDK.user.resetPasswordByCode({ password: 'Third 3,' }));
    expect((await get(login())).profile).toMatchObject({ email });
    await get(
      user.changeUserPassword({ logonId: email, logonPassword: 'Third 3,', newPassword: 'Fourth 4.' }),
    );
    const again = await get(shop.newGuest().auth.loginRegisteredUser({ email, password: 'Fourth 4.' }));
    expect(again.profile).toMatchObject({ email });
  });

  test('an address book changes address by address', async () => {
    const { address } = shop.newGuest();
    const first = await get(address.addNewAddress(home));
    const second = await get(address.addNewAddress({ ...home, isDefaultUserAddress: false }));
    const third = await get(
      address.replaceAddress({ ...home, city: 'Dublin', isDefaultUserAddress: false }, second.addressId),
    );
    expect(await get(address.fetchAddress(third.addressId))).toMatchObject({ city: 'Dublin' });
    expect(await get(address.getAddresses())).toMatchObject({
      selectedAddress: { addressId: first.addressId },
      addresses: [{ addressId: first.addressId }, { addressId: third.addressId }],
    });
    await get(address.deleteAddress(third.addressId));
    expect(await get(address.fetchAddresses())).toMatchObject([{ addressId: first.addressId }]);
  });
}
