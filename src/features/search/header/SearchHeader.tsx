import type { Store } from '@client/contract/vehicles/store';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getDefaultVehicle } from '@/core/store/garage';
import { getFilterByVehicle } from '@/core/store/search';
import { getDefaultStoreId } from '@/core/store/stores';
import { getVehicleIcon } from '@/features/vehicle/common/vehicleUtils';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { CenteredButton } from '@/ui/controls/CenteredButton';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { DarkCarCrossedCircle } from '@/ui/icons/vehicleIcons';
import { HomeTray } from '@/ui/modals/HomeTray';
import { BackButton } from '@/ui/screen/BackButton';
import { BaseHeaderLayout } from '@/ui/screen/BaseHeaderLayout';
import { getStoreIcon } from './getStoreIcon';
import { defaultSearchTitle, SearchBox } from './SearchBox';

interface Props {
  withBackButton?: boolean;
  withVehicleButton?: boolean;
  withStoresButton?: boolean;
  /** Rendered under the header row. */
  children?: ReactNode;
  onBarcodeButtonPress?: () => void;
  setActiveTray?: (tray: HomeTray) => void;
  /** The default store, for the picture of the stores button. */
  store?: Store;
}

/** A header row around the search box. */
export function SearchHeader({
  withBackButton = false,
  withVehicleButton = false,
  withStoresButton = false,
  children,
  onBarcodeButtonPress,
  setActiveTray,
  store,
}: Props) {
  return (
    <View>
      <BaseHeaderLayout>
        {withBackButton && <BackButton />}
        {withVehicleButton && <VehicleButton openVehicleTray={() => setActiveTray?.(HomeTray.Vehicle)} />}
        <SearchBox
          title={defaultSearchTitle}
          withSearchIcon={!withBackButton && !withVehicleButton}
          onPress={() => NavigationService.navigate(Routes.Search({}))}
          onBarcodeButtonPress={onBarcodeButtonPress}
          buttonStyle={styles.searchBox}
          containerStyle={withVehicleButton && styles.joinedField}
        />
        {withStoresButton && (
          <StoresButton store={store} openStoreTray={() => setActiveTray?.(HomeTray.Store)} />
        )}
      </BaseHeaderLayout>
      {children}
    </View>
  );
}

const track = (label: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.Home, action: 'header', label });

function VehicleButton({ openVehicleTray }: { openVehicleTray: () => void }) {
  const vehicle = useSelector(getDefaultVehicle);
  const { enabled: isFiltering } = useSelector(getFilterByVehicle);
  const open = () => {
    if (vehicle) {
      track('select a vehicle tray');
      openVehicleTray();
    } else {
      track('add a vehicle');
      NavigationService.navigate(Routes.VehicleWizard({}));
    }
  };
  return (
    <IconButton
      accessibilityLabel="Manage Vehicles"
      onPress={open}
      Icon={
        <Icon
          Image={isFiltering ? getVehicleIcon(vehicle) : DarkCarCrossedCircle}
          imageSize={vehicleIconSize}
        />
      }
      style={styles.vehicleButton}
    />
  );
}

function StoresButton({ openStoreTray, store }: { openStoreTray: () => void; store?: Store }) {
  const storeId = useSelector(getDefaultStoreId);
  const open = () => {
    track(storeId ? 'store tray' : 'choose a store');
    if (storeId) openStoreTray();
    else NavigationService.navigate(Routes.StoreLocator({}));
  };
  return (
    <CenteredButton
      accessibilityLabel="Stores"
      testID="stores_button"
      onPress={open}
      style={styles.storesButton}
    >
      <Icon Image={getStoreIcon(store)} imageSize={storesButtonIconSize} />
    </CenteredButton>
  );
}

const vehicleIconSize = scale(40);
const storesButtonIconSize = scale(40);

const styles = StyleSheet.create({
  searchBox: { flex: 1, marginRight: scale(8) },
  joinedField: { borderTopLeftRadius: 0, borderBottomLeftRadius: 0 },
  vehicleButton: {
    width: scale(48),
    height: scale(48),
    borderTopLeftRadius: scale(4),
    borderBottomLeftRadius: scale(4),
    backgroundColor: palette.orvaneYellow,
  },
  storesButton: { width: scale(32), height: scale(48) },
});
