import { UserType } from '@client/contract/customer/userEnums';
import { firstValueFrom, throwError } from 'rxjs';
import { KeyValueStorageKey, KeyValueStorageService } from '@/platform/storage/KeyValueStorageService';
import { UserStateRepositoryImpl as repository } from '../api/UserStateRepositoryImpl';
import { getIsFirstLaunch, getIsSplashHidden } from '../store/appLifecycle';
import { createAppStateStore } from '../store/createAppStateStore';
import { fillingActions } from '../store/storeFixture';
import { clearStateOnFirstLaunch, hideSplash, registerFirstLaunch, showSplash } from './appLifecycleActions';

const user = { userId: 'ann', type: UserType.REGISTERED };
const getNotedVersion = () =>
  firstValueFrom(KeyValueStorageService.getStringValue(KeyValueStorageKey.LAST_SHOWN_RELEASE_NOTES_VERSION));

it('removes what an earlier installation has left, once', async () => {
  const { dispatch, getState } = createAppStateStore();
  const isFilling = ({ type }: { type: string }) => type !== registerFirstLaunch.type;
  const fill = () => fillingActions.filter(isFilling).forEach((action) => void dispatch(action));
  const getFilled = () => {
    const { velmora, identity, garage, addresses, cart, stores } = getState();
    return [
      velmora.profile,
      identity.lockedOutUserEmail,
      garage.defaultVehicleId,
      addresses.addresses[0],
      cart.partialOrderItems[0],
      stores.defaultStoreId,
    ].filter(Boolean);
  };
  fill();
  expect(getFilled()).toHaveLength(6);
  await firstValueFrom(repository.writeUserProfile(user));

  await dispatch(clearStateOnFirstLaunch());
  expect(getFilled()).toEqual([]);
  expect(getIsFirstLaunch(getState())).toBe(false);
  expect(await getNotedVersion()).toMatch(/^\d+\./);
  expect(await firstValueFrom(repository.readUserProfile())).toBeUndefined();

  fill();
  await dispatch(clearStateOnFirstLaunch());
  expect(getFilled()).toHaveLength(6);
});

it('is tried again by the next start when the earlier user could not be removed', async () => {
  const { dispatch } = createAppStateStore();
  await firstValueFrom(repository.writeUserProfile(user));
  const clear = jest.spyOn(repository, 'clearUserProfile');
  clear.mockReturnValueOnce(throwError(() => new Error('The keychain is busy')));
  await expect(dispatch(clearStateOnFirstLaunch())).rejects.toThrow('busy');
  await dispatch(clearStateOnFirstLaunch());
  expect(await firstValueFrom(repository.readUserProfile())).toBeUndefined();
});

it('knows whether the splash covers the app', () => {
  const { dispatch, getState } = createAppStateStore();
  dispatch(hideSplash());
  expect(getIsSplashHidden(getState())).toBe(true);
  dispatch(showSplash());
  expect(getIsSplashHidden(getState())).toBe(false);
});
