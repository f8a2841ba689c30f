import type { BatteryRecommendationQuestions } from '@client/contract/catalog/recommendation';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import type { Store } from '@client/contract/vehicles/store';
import { observableFromAsync } from '@client/core/streams/observableFromAsync';
import { catchError, type Observable, of, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { ToastService } from '@/core/toasts/ToastService';
import { getStoreById } from '@/features/stores/info/useStore';
import { BatteryRecommenderService } from './BatteryRecommenderService';

type ProbeResult =
  | { hasBatteries: true; questionnaire?: BatteryRecommendationQuestions }
  | { hasBatteries: false; defaultStore?: Store };

/**
 * Asks whether the server has any battery for a vehicle, and loads what comes next: the questionnaire, or else the store
 * that the shopper can call. A failure of the recommendations or the questionnaire shows a toast, so that it doesn't pass
 * for "there are none".
 */
export const probeVehicle = (vehicle: UserVehicle): Observable<ProbeResult> =>
  observableFromAsync<ProbeResult>(async (waitFor) => {
    const recommendations = await waitFor(loadDefaultRecommendations(vehicle));
    if (recommendations.length === 0) {
      const storeId = await waitFor(APIClient.store.getDefaultStoreId());
      return { hasBatteries: false, defaultStore: await waitFor(getStoreById(storeId)) };
    }
    const questionnaire$ = BatteryRecommenderService.loadQuestionnaire().pipe(
      tap({ error: ToastService.showErrorToast }),
    );
    return { hasBatteries: true, questionnaire: await waitFor(questionnaire$) };
  });

const loadDefaultRecommendations = (vehicle: UserVehicle) =>
  BatteryRecommenderService.loadBatteryRecommendations(
    vehicle,
    BatteryRecommenderService.getDefaultQuestionnaireResponse(),
  ).pipe(
    catchError((error) => {
      logger.error('Error loading default battery recommendations', error);
      ToastService.showErrorToast(error);
      return of([]);
    }),
  );
