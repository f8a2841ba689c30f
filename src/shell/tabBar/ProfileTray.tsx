import type { Store } from '@client/contract/vehicles/store';
import { useCallback, useRef } from 'react';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { useUserProfile } from '@/core/api/useUserProfile';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getFontSizePercentage } from '@/core/store/appLifecycle';
import { getDefaultVehicle } from '@/core/store/garage';
import { getSavedForLaterItems } from '@/core/store/savedForLater';
import { UserService } from '@/core/thunks/UserService';
import { VehicleTray } from '@/features/home/vehicleAndStore/VehicleTray';
import { formatStoreAddress } from '@/features/stores/info/formatStoreAddress';
import { StoreTray } from '@/features/stores/locator/StoreTray';
import { getShortVehicleName } from '@/features/vehicle/common/vehicleUtils';
import { DarkPinIcon, RedPinIcon } from '@/ui/icons/storeIcons';
import { useActiveTray } from '@/ui/modals/useActiveTray';
import { BottomTabTray } from './BottomTabTray';
import { getGreeting } from './getGreeting';
import { getVehicleIcon } from './getVehicleIcon';
import { getGuestUserMenuItems, getRegisteredUserMenuItems } from './profileMenuItems';
import { TrayMenu } from './TrayMenu';

/** The trays that open from this one. */
enum ProfileOptionsTray {
  Store = 'Store',
  Vehicle = 'Vehicle',
}

interface Props {
  isVisible: boolean;
  hideTray: () => void;
  defaultStore?: Store;
}

const openStoreLocator = () => NavigationService.navigate(Routes.StoreLocator({}));

/** The menu of the user's account, vehicle and store. */
export function ProfileTray({ isVisible, hideTray, defaultStore }: Props) {
  const profile = useUserProfile();
  const vehicle = useSelector(getDefaultVehicle);
  const savedForLaterCount = useSelector(getSavedForLaterItems).length;
  const enableInAppFontSizeChange = useFlag(LaunchDarklyFlags.EnableInAppFontSizeChange, false);
  const {
    activeTray: optionsTray,
    setActiveTray: setOptionsTray,
    hideTray: hideOptionsTray,
  } = useActiveTray<ProfileOptionsTray>();

  const fontSize = useSelector(getFontSizePercentage);
  const reportedFontSize = useRef(fontSize);
  const closeTray = useCallback(() => {
    if (fontSize !== reportedFontSize.current) {
      AnalyticsService.trackGAEvent({
        category: EventCategory.ProfileDashboard,
        action: 'font size',
        label: `${fontSize}%`,
      });
    }
    reportedFontSize.current = fontSize;
    hideTray();
  }, [fontSize, hideTray]);

  const options = {
    vehicleLabel: vehicle ? getShortVehicleName(vehicle) : 'No Vehicles in Your Garage',
    vehicleIcon: getVehicleIcon(vehicle),
    onVehiclePress: () =>
      vehicle
        ? setOptionsTray(ProfileOptionsTray.Vehicle)
        : NavigationService.navigate(Routes.VehicleWizard({})),
    storeLabel: defaultStore ? formatStoreAddress(defaultStore) : 'Please Select a Store',
    storeIcon: defaultStore ? DarkPinIcon : RedPinIcon,
    onStorePress: () => (defaultStore ? setOptionsTray(ProfileOptionsTray.Store) : openStoreLocator()),
    enableInAppFontSizeChange,
  };
  return (
    <>
      <BottomTabTray
        isVisible={isVisible}
        hideTray={closeTray}
        title={getGreeting(profile)}
        accessibilityLabel="Profile"
      >
        <TrayMenu
          closeTray={closeTray}
          items={
            UserService.isRegistered(profile)
              ? getRegisteredUserMenuItems({ ...options, savedForLaterCount })
              : getGuestUserMenuItems({ ...options, onAuthAction: hideTray })
          }
        />
      </BottomTabTray>
      <VehicleTray
        isVisible={optionsTray === ProfileOptionsTray.Vehicle}
        hideTray={() => hideOptionsTray(ProfileOptionsTray.Vehicle)}
      />
      <StoreTray
        isVisible={optionsTray === ProfileOptionsTray.Store}
        hideTray={() => hideOptionsTray(ProfileOptionsTray.Store)}
        selectedStore={defaultStore}
        goToStoreLocator={openStoreLocator}
      />
    </>
  );
}
