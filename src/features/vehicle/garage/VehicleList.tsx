import type { UserVehicle } from '@client/contract/vehicles/garage';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { ToastService } from '@/core/toasts/ToastService';
import { scale } from '@/ui/base/scale';
import { List } from '@/ui/display/List';
import { FilterByVehicle } from './FilterByVehicle';
import { SimplifiedVehicleCard } from './SimplifiedVehicleCard';
import { trackVehicleFilter } from './trackVehicleFilter';
import { useDefaultVehicleChoice } from './useDefaultVehicleChoice';
import { VehicleCard } from './VehicleCard';

export type VehicleListProps = {
  /** Picker mode: a press on a card calls `onCardPress` and leaves the default vehicle as it is. */
  simplified?: boolean;
  vehicles: readonly UserVehicle[];
  defaultVehicleId?: string;
  onCardPress?: (vehicle: UserVehicle) => void;
  showFilterByVehicle?: boolean;
};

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
  const setDefault = useDefaultVehicleChoice({ error: ToastService.showWarningToast });
  return (
    <List
      data={sortedVehicles}
      extraData={defaultVehicleId}
      ListHeaderComponent={showFilterByVehicle ? <FilterByVehicle onToggled={trackVehicleFilter} /> : null}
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

/** Compares by character code, so that the order doesn't depend on the phone's language. */
const compare = (one: string, other: string) => Number(one > other) - Number(one < other);

/** The default vehicle first, then by year, make, model and engine. */
export const sortVehicles = (vehicles: readonly UserVehicle[], defaultVehicleId?: string): UserVehicle[] =>
  [...vehicles].sort(
    (one, other) =>
      Number(other.id === defaultVehicleId) - Number(one.id === defaultVehicleId) ||
      compare(one.year, other.year) ||
      compare(one.make, other.make) ||
      compare(one.model, other.model) ||
      compare(one.engine, other.engine),
  );

// The last card can be scrolled out from under the button that adds a vehicle.
const styles = StyleSheet.create({ content: { paddingBottom: scale(104) } });
