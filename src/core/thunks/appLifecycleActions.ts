import { firstValueFrom } from 'rxjs';
import { phoneOS } from '@/platform/device/phone';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { SplashScreenWrapperModule } from '@/platform/runtime/SplashScreenWrapperModule';
import { KeyValueStorageKey, KeyValueStorageService } from '@/platform/storage/KeyValueStorageService';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { actions, getIsFirstLaunch } from '../store/appLifecycle';
import type { AppThunk } from '../store/RootState';
import { cleanAddressesState } from './addressesActions';
import { cleanCartState } from './cartActions';
import { cleanGarageState } from './garageActions';
import { clearIdentityState } from './identityActions';
import { cleanStoresState } from './storesActions';
import { cleanVelmoraInfo } from './velmoraActions';

export const {
  registerFirstLaunch,
  updateLastInAppReviewTimestamp,
  updateLastPushPermissionRequestTimestamp,
  updateAppLifecycleId,
  updateFontSizePercentage,
} = actions;

/** On the first launch, removes whatever an earlier installation left. Does nothing on later launches. */
export const clearStateOnFirstLaunch = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getIsFirstLaunch(getState())) return;

  // The iOS keychain survives an uninstall. First, or a start that ends here would leave its user to the next one.
  if (phoneOS === 'ios') await firstValueFrom(UserStateRepositoryImpl.clearUserProfile());

  dispatch(registerFirstLaunch());
  dispatch(cleanVelmoraInfo());
  dispatch(clearIdentityState());
  dispatch(cleanGarageState());
  dispatch(cleanAddressesState());
  dispatch(cleanCartState());
  dispatch(cleanStoresState());

  // Release notes are only for users who upgraded.
  await firstValueFrom(
    KeyValueStorageService.setStringValue(
      KeyValueStorageKey.LAST_SHOWN_RELEASE_NOTES_VERSION,
      buildConfig('VERSION') ?? '',
    ),
  );
};

export const showSplash = (): AppThunk<void> => (dispatch) => {
  SplashScreenWrapperModule.show();
  dispatch(actions.showSplash());
};

export const hideSplash = (): AppThunk<void> => (dispatch) => {
  SplashScreenWrapperModule.hide();
  dispatch(actions.hideSplash());
};
