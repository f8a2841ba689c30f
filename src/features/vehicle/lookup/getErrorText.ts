import { BadRequestError } from '@client/contract/errors/typedErrors';
import type { VehicleSearchParams } from '@/core/navigation/routeParams';

/** What the user reads when a search has failed. */
export function getErrorText({ type }: VehicleSearchParams, error: unknown): string {
  if (!(error instanceof BadRequestError)) return 'Error searching for a vehicle. Please try again.';
  const kind = type === 'VIN' ? 'VIN' : 'license plate';
  return `The entered ${kind} is invalid. Please review it and try again.`;
}
