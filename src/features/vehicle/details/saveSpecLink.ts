import { firstValueFrom } from 'rxjs';
import { GarageService } from '@/core/thunks/GarageService';
import { ACESFitmentService } from './ACESFitmentService';

/** Saves a garage vehicle's new configuration and triggers a fitment reload, even when the caller leaves meanwhile. */
export async function saveSpecLink(vehicleId: string, specLink: string): Promise<void> {
  await firstValueFrom(GarageService.updateSpecLink({ vehicleId, specLink }));
  ACESFitmentService.actions().updateACESProps({ vehicleId, specLink });
  ACESFitmentService.reloadFitment();
}
