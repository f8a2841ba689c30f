import type { Store } from '@client/contract/vehicles/store';
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { HomeSearch } from '@/features/search/header/HomeSearch';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { scale } from '@/ui/base/scale';
import { HomeTray } from '@/ui/modals/HomeTray';
import { HomeStore } from '../vehicleAndStore/HomeStore';
import { HomeVehicle } from '../vehicleAndStore/HomeVehicle';
import { HomePromoBanner, LowerSections, OrdersTracking } from './lazyParts';
import { useFocusLoads } from './useFocusLoads';
import { useFrameCount } from './useFrameCount';

interface Props {
  defaultStore: Store | undefined;
  isDefaultStoreLoading: boolean;
  setActiveTray: (tray: HomeTray) => void;
}

const openSearch = () => NavigationService.navigate(Routes.Search({}));

/** The home screen's column. Its first frame has only the search box and the two cards. */
export const HomeSections = memo(function HomeSections({
  defaultStore,
  isDefaultStoreLoading,
  setActiveTray,
}: Props) {
  const { isDefaultVehicleLoading, isLoadingProfile } = useFocusLoads();
  const isRegistered = useIsRegistered();
  const frame = useFrameCount(2);
  const openCameraScanTray = useCallback(() => setActiveTray(HomeTray.CameraScan), [setActiveTray]);
  const openStoreTray = useCallback(() => setActiveTray(HomeTray.Store), [setActiveTray]);
  const openVehicleTray = useCallback(() => setActiveTray(HomeTray.Vehicle), [setActiveTray]);
  return (
    <>
      <SectionErrorBoundary name="Home search">
        <HomeSearch onSearchPress={openSearch} onBarcodeButtonPress={openCameraScanTray} />
      </SectionErrorBoundary>
      <SectionErrorBoundary name="Home banner">{frame >= 1 && <HomePromoBanner />}</SectionErrorBoundary>
      {frame >= 2 && isRegistered && (
        <SectionErrorBoundary name="Home orders">
          <OrdersTracking />
        </SectionErrorBoundary>
      )}
      <HomeStore
        openStoreTray={openStoreTray}
        defaultStore={defaultStore}
        isDefaultStoreLoading={isDefaultStoreLoading}
      />
      <HomeVehicle isDefaultVehicleLoading={isDefaultVehicleLoading} openVehicleTray={openVehicleTray} />
      <SectionErrorBoundary name="Home lower sections">
        {frame >= 2 && (
          <LowerSections
            isLoadingProfile={isLoadingProfile}
            isDefaultVehicleLoading={isDefaultVehicleLoading}
          />
        )}
      </SectionErrorBoundary>
      <View style={styles.spacer} />
    </>
  );
});

const styles = StyleSheet.create({ spacer: { marginBottom: scale(36) } });
