import { type Observable, tap } from 'rxjs';
import { GarageService } from '@/core/thunks/GarageService';
import { ACESFitmentService } from './ACESFitmentService';

/** Gives a vehicle of the garage another configuration; whether products fit it is worked out anew. */
export const saveSpecLink = (vehicleId: string, specLink: string): Observable<void> =>
  GarageService.updateSpecLink({ vehicleId, specLink }).pipe(
    tap(() => {
      ACESFitmentService.actions().updateACESProps({ vehicleId, specLink });
      ACESFitmentService.reloadFitment();
    }),
  );
