import { type RouteProp, useRoute } from '@react-navigation/native';
import type { RouteParams } from '@/core/navigation/routeParams';
import { VehicleSearch } from './VehicleSearch';

export function VehicleSearchByVin() {
  const { vin, oldVehicleId } = useRoute<RouteProp<RouteParams, 'VehicleSearchByVin'>>().params ?? {};
  return <VehicleSearch searchType="VIN" scannedVin={vin} oldVehicleId={oldVehicleId} />;
}
