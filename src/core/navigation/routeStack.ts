import { NavigationService } from './NavigationService';
import type { RouteName, RouteTarget } from './Routes';
import type { VehicleInProgress } from './routeParams';

/** A screen of the stack, as the navigation state holds it. */
interface OpenRoute {
  name: string;
  params?: object;
}

type Routes = readonly OpenRoute[];

export const getCurrentRouteName = (routes: Routes): string | undefined => routes.at(-1)?.name;

export const getPreviousRouteName = (routes: Routes): string | undefined => routes.at(-2)?.name;

/**
 * Returns the screen that a flow was entered from: the one below the top screens that follow `sequence`.
 * `extraParams` are merged over its params.
 */
export function getRouteBeforeRouteSequence(
  routes: Routes,
  extraParams: object,
  sequence: readonly RouteName[],
): RouteTarget {
  const { name, params } = routes[routes.length - 1 - getRunLength(routes, sequence)] as OpenRoute;
  return { name, params: { ...params, ...extraParams } } as RouteTarget;
}

function getRunLength(routes: Routes, sequence: readonly string[]): number {
  const last = routes.length - 1;
  const end = sequence.indexOf(routes[last]?.name ?? '');
  let length = 0;
  while (length <= Math.min(last, end) && routes[last - length]?.name === sequence[end - length]) length++;
  return length;
}

/** Closes the screens at the top whose names are in the list. */
export function goBackToFirstRouteNotIn(names: readonly string[], routes: Routes): void {
  let count = 0;
  while (names.includes(routes.at(-1 - count)?.name ?? '')) count++;
  if (count > 0) NavigationService.pop(count);
}

/** Returns the params for each earlier step of the vehicle wizard, to choose again from there. */
export const createVehicleWizardNavigationMap = ({ id, type, year, make }: VehicleInProgress) => ({
  VehicleWizard: { id },
  VehicleWizardYear: { id, type },
  VehicleWizardMake: { id, type, year },
  VehicleWizardModel: { id, type, year, make },
});
