import { type Observable, tap } from 'rxjs';
import { rereadIfLost } from '@/core/streams/rereadIfLost';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { GarageService } from '@/core/thunks/GarageService';
import { ACESFitmentService } from './ACESFitmentService';

/** Saves a garage vehicle's new configuration and triggers a fitment reload. */
export function saveSpecLink(vehicleId: string, specLink: string): Observable<unknown> {
  const { updateACESProps, getGarage } = ACESFitmentService.actions();
  return toItsEnd(
    GarageService.updateSpecLink({ vehicleId, specLink }).pipe(
      tap(() => {
        updateACESProps({ vehicleId, specLink });
        ACESFitmentService.reloadFitment();
      }),
      rereadIfLost(getGarage),
    ),
  );
}
