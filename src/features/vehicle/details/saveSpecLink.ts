import { defer, type Observable, ReplaySubject, tap } from 'rxjs';
import { GarageService } from '@/core/thunks/GarageService';
import { ACESFitmentService } from './ACESFitmentService';

/**
 * Saves a garage vehicle's new configuration and triggers a fitment reload, even when the caller leaves meanwhile. It
 * emits before the new link renders, which a promise would not.
 */
export const saveSpecLink = (vehicleId: string, specLink: string): Observable<void> =>
  defer(() => {
    const saved$ = new ReplaySubject<void>();
    GarageService.updateSpecLink({ vehicleId, specLink })
      .pipe(
        tap(() => {
          ACESFitmentService.actions().updateACESProps({ vehicleId, specLink });
          ACESFitmentService.reloadFitment();
        }),
      )
      .subscribe(saved$);
    return saved$;
  });
