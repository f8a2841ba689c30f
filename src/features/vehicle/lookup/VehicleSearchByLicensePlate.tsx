import { type RouteProp, useRoute } from '@react-navigation/native';
import type { RouteParams } from '@/core/navigation/routeParams';
import { VehicleSearch } from './VehicleSearch';

export function VehicleSearchByLicensePlate() {
  const { oldVehicleId } = useRoute<RouteProp<RouteParams, 'VehicleSearchByLicensePlate'>>().params ?? {};
  return <VehicleSearch searchType="License Plate" oldVehicleId={oldVehicleId} />;
}
