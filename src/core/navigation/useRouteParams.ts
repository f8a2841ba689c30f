import { useRoute } from '@react-navigation/native';
import type { RouteParams } from './routeParams';

const noParams = {};

/**
 * The params of the current screen, typed by the name of its route. A route opened without params returns an empty
 * record, so the result can always be destructured.
 *
 *     const { vehicleId } = useRouteParams('VehicleDetails');
 */
export function useRouteParams<Name extends keyof RouteParams>(_name: Name): NonNullable<RouteParams[Name]> {
  return (useRoute().params ?? noParams) as NonNullable<RouteParams[Name]>;
}
