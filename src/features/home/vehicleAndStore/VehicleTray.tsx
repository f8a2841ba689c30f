import { useEffect, useMemo, useRef } from 'react';
import { FlatList, StyleSheet, useWindowDimensions } from 'react-native';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes, type RouteTarget } from '@/core/navigation/Routes';
import { getDefaultVehicleId, getVehicles } from '@/core/store/garage';
import { getFilterByVehicle } from '@/core/store/search';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { FilterByVehicle } from '@/features/vehicle/garage/FilterByVehicle';
import { trackVehicleFilter } from '@/features/vehicle/garage/trackVehicleFilter';
import { useDefaultVehicleChoice } from '@/features/vehicle/garage/useDefaultVehicleChoice';
import { scale } from '@/ui/base/scale';
import { BottomRegularTray } from '@/ui/modals/BottomRegularTray';
import { useAfterHiding } from '@/ui/modals/useAfterHiding';
import { ActionsBar } from './ActionsBar';
import { VehicleTrayItem } from './VehicleTrayItem';

interface Props {
  isVisible: boolean;
  hideTray: () => void;
}

/** Lets the shopper pick the default vehicle, and leads to the garage and to a new vehicle. */
export function VehicleTray({ isVisible, hideTray }: Props) {
  const garage = useSelector(getVehicles);
  const defaultId = useSelector(getDefaultVehicleId);
  const { enabled: isFiltering } = useSelector(getFilterByVehicle);
  const { height } = useWindowDimensions();
  const vehicles = useMemo(
    () => [...garage.filter(({ id }) => id === defaultId), ...garage.filter(({ id }) => id !== defaultId)],
    [garage, defaultId],
  );

  const list = useRef<FlatList>(null);
  useEffect(() => {
    if (isVisible) list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [isVisible]);

  // After a failure the tray stays open for another try.
  const setAsDefault = useDefaultVehicleChoice({ next: () => hideTray(), error: ignoreLoggedError });

  const [afterHiding, onHidden] = useAfterHiding();
  const close = (label: string, screen?: RouteTarget) => {
    AnalyticsService.trackGAEvent({ category: EventCategory.Home, action: 'select a vehicle tray', label });
    if (screen) afterHiding(() => NavigationService.navigate(screen));
    hideTray();
  };

  return (
    <BottomRegularTray
      title="Select a Vehicle"
      isVisible={isVisible}
      hideTray={() => close('exit')}
      onTrayHide={onHidden}
      // In a split screen there is less room, below the status bar.
      style={{ maxHeight: Math.min(scale(548), height - scale(50)) }}
    >
      <FlatList
        ref={list}
        data={vehicles}
        keyExtractor={({ id }) => id}
        alwaysBounceVertical={false}
        ListHeaderComponent={<FilterByVehicle onToggled={trackFilterToggle} containerStyle={styles.filter} />}
        renderItem={({ item }) => (
          <VehicleTrayItem
            vehicle={item}
            isDefault={item.id === defaultId}
            disabled={!isFiltering}
            setAsDefault={() => setAsDefault(item.id)}
          />
        )}
      />
      <ActionsBar
        filterByVehicleEnabled={isFiltering}
        onAddVehiclePress={() => close('add a vehicle', Routes.VehicleWizard({}))}
        onManageGaragePress={() => close('manage garage', Routes.VehicleGarage())}
      />
    </BottomRegularTray>
  );
}

const trackFilterToggle = (isOn: boolean) => trackVehicleFilter(isOn, { site_module: 'vehicle tray' });

const styles = StyleSheet.create({
  filter: { marginBottom: scale(8), paddingHorizontal: 0 },
});
