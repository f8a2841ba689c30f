import type { UserVehicle } from '@client/contract/vehicles/garage';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { useActions } from '@/core/store/useActions';
import { useCleanup } from '@/core/streams/useCleanup';
import { setDefaultVehicleId } from '@/core/thunks/garageActions';
import { ToastService } from '@/core/toasts/ToastService';
import { scale } from '@/ui/base/scale';
import { List } from '@/ui/display/List';
import { FilterByVehicle } from './FilterByVehicle';
import { SimplifiedVehicleCard } from './SimplifiedVehicleCard';
import { sortVehicles } from './sortVehicles';
import { VehicleCard } from './VehicleCard';

export type VehicleListProps = {
  /** For choosing one: a press on a card calls `onCardPress` and leaves the default vehicle as it is. */
  simplified?: boolean;
  vehicles: readonly UserVehicle[];
  defaultVehicleId?: string;
  onCardPress?: (vehicle: UserVehicle) => void;
  showFilterByVehicle?: boolean;
};

const actions = { setDefaultVehicleId };

export function VehicleList({
  simplified = false,
  vehicles,
  defaultVehicleId,
  onCardPress,
  showFilterByVehicle = false,
}: VehicleListProps) {
  const sortedVehicles = useMemo(
    () => sortVehicles(vehicles, defaultVehicleId),
    [vehicles, defaultVehicleId],
  );
  const store = useActions(actions);
  const cleanup = useCleanup();
  const setDefault = (vehicleId: string) => {
    const setting = store
      .setDefaultVehicleId({ vehicleId })
      .subscribe({ error: (error) => ToastService.showWarningToast(error) });
    cleanup.add(setting);
  };
  return (
    <List
      data={sortedVehicles}
      extraData={defaultVehicleId}
      ListHeaderComponent={showFilterByVehicle ? <FilterByVehicle onToggled={trackFilterByVehicle} /> : null}
      renderItem={({ item }) =>
        simplified ? (
          <SimplifiedVehicleCard vehicle={item} onCardPress={onCardPress} />
        ) : (
          <VehicleCard vehicle={item} isDefault={item.id === defaultVehicleId} setDefault={setDefault} />
        )
      }
      contentContainerStyle={styles.content}
    />
  );
}

const trackFilterByVehicle = (isOn: boolean) =>
  AnalyticsService.trackCustomEvent({
    eventName: 'toggle_click',
    eventParams: {
      site_module: 'filter by vehicle module',
      event_action: `toggle vehicle filter ${isOn ? 'on' : 'off'}`,
    },
  });

// The last card can be scrolled out from under the button that adds a vehicle.
const styles = StyleSheet.create({ content: { paddingBottom: scale(104) } });
