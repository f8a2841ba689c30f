import { type Observable, tap } from 'rxjs';
import { GarageService } from '@/core/thunks/GarageService';
import { ACESFitmentService } from './ACESFitmentService';

/** Saves a garage vehicle's new configuration and triggers a fitment reload. */
export const saveSpecLink = (vehicleId: string, specLink: string): Observable<void> =>
  GarageService.updateSpecLink({ vehicleId, specLink }).pipe(
    tap(() => {
      ACESFitmentService.actions().updateACESProps({ vehicleId, specLink });
      ACESFitmentService.reloadFitment();
    }),
  );
