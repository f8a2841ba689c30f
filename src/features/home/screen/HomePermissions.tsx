import { memo, useState } from 'react';
import { useSelector } from 'react-redux';
import { useUserProfile } from '@/core/api/useUserProfile';
import { useLocation } from '@/core/device/useLocation';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { getIsSplashHidden } from '@/core/store/appLifecycle';
import { getDefaultStoreId, getIsDefaultStoreLoading } from '@/core/store/stores';
import type { HomeTray } from '@/ui/modals/HomeTray';
import { DefaultStoreSetter } from '../vehicleAndStore/DefaultStoreSetter';
import { homeLocationRationale, updatePricingStateLocation } from './homeLocation';
import { PushNotificationsPermissionsModal } from './lazyParts';

interface Props {
  setActiveTray: (tray: HomeTray | undefined) => void;
}

/**
 * Asks for the location and puts it to use, then asks about notifications. A component of its own, because it renders
 * with every move of the phone.
 */
export const HomePermissions = memo(function HomePermissions({ setActiveTray }: Props) {
  const [isLocationAnswered, setIsLocationAnswered] = useState(false);
  const { enabled: isLocationOn } = useLocation({
    askToEnableLocation: true,
    permissionRequestOptions: {
      rationale: homeLocationRationale,
      callback: () => {
        setIsLocationAnswered(true);
        return updatePricingStateLocation();
      },
    },
  });

  const isPushPromptEnabled = useFlag<boolean>(LaunchDarklyFlags.EnablePushNotificationsPermissions, false);
  const isSplashHidden = useSelector(getIsSplashHidden);

  const userId = useUserProfile()?.userId;
  const defaultStoreId = useSelector(getDefaultStoreId);
  const isDefaultStoreLoading = useSelector(getIsDefaultStoreLoading);

  return (
    <>
      {/* Splash, rationale and system dialog are not in the modals' queue, so the prompt waits for them here. */}
      {isPushPromptEnabled && isSplashHidden && isLocationAnswered && <PushNotificationsPermissionsModal />}
      <DefaultStoreSetter
        key={userId}
        defaultStoreId={defaultStoreId}
        isDefaultStoreLoading={isDefaultStoreLoading}
        isLocationOn={isLocationOn}
        setActiveTray={setActiveTray}
      />
    </>
  );
});
