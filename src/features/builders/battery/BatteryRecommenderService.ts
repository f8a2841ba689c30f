import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type {
  BatteryRecommendation,
  BatteryRecommendationQuestions,
  BatteryRecommendationRequest,
} from '@client/contract/catalog/recommendation';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { defer, map, type Observable, of, switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { BatteryQuestionnaireResponse } from '@/core/navigation/routeParams';

export interface BatteryRecommendationProduct {
  product: ProductWithOldPrice;
  reasonCodes?: string[];
}

/** Turns the questionnaire's answers into recommended batteries. Its streams send nothing until they are subscribed. */
class BatteryRecommenderServiceImpl {
  /** Throws when an answer that the server requires is missing. */
  getRecommendationsRequest(
    vehicleId: string,
    { zipCode, primary, secondary }: BatteryQuestionnaireResponse,
  ): BatteryRecommendationRequest {
    const { avgDriveTime, avgDistance, stops, traffic, idle, lastReplacement } = primary;
    if (!avgDriveTime || !avgDistance || !stops) {
      throw new Error('Some of the required questionnaire data is missing');
    }
    const features: Partial<Record<string, boolean>> = { ...secondary.features };
    return {
      vehicleId,
      zip: zipCode,
      batteryAge: Number(lastReplacement) || 0,
      startStop: features.startStop ?? false,
      infotainmentOrElectronicPlugins: features.infotainmentOrElectronic ?? false,
      premiumAudioOrPackage: features.premiumAudioOrPackage ?? false,
      winchOrSnowPlow: features.winchOrSnowPlow ?? false,
      // The ranges come from the server's own questionnaire, and go back unchecked.
      averageCommuteMinutes: avgDriveTime as BatteryRecommendationRequest['averageCommuteMinutes'],
      averageCommuteMiles: avgDistance as BatteryRecommendationRequest['averageCommuteMiles'],
      primarilyStopAndGo: traffic === 'Yes',
      longPeriodsNoDriving: idle === 'Yes',
      dailyStops: stops as BatteryRecommendationRequest['dailyStops'],
    };
  }

  /** Stand-in answers, for finding out whether a vehicle has any battery before the shopper is asked anything. */
  getDefaultQuestionnaireResponse(zipCode = '11111'): BatteryQuestionnaireResponse {
    return {
      zipCode,
      primary: {
        avgDriveTime: '0-20',
        avgDistance: '0-15',
        traffic: 'Yes',
        stops: '0-3',
        idle: 'Yes',
        lastReplacement: '1',
      },
      secondary: {
        features: {
          startStop: false,
          infotainmentOrElectronic: false,
          premiumAudioOrPackage: false,
          winchOrSnowPlow: false,
        },
      },
    };
  }

  loadQuestionnaire(): Observable<BatteryRecommendationQuestions> {
    return APIClient.recommendations.getBatteryRecommendationsQuestionnaire();
  }

  /** Emits the recommendations, best first. */
  loadBatteryRecommendations(
    vehicle: UserVehicle,
    answers: BatteryQuestionnaireResponse,
  ): Observable<BatteryRecommendation[]> {
    return defer(() =>
      APIClient.recommendations.getBatteryRecommendations(
        this.getRecommendationsRequest(vehicle.id, answers),
      ),
    ).pipe(map(({ recommendations }) => recommendations));
  }

  /** Emits the recommended products, best first. A recommendation that the shop doesn't sell is left out. */
  loadBatteryRecommendationProducts(
    vehicle: UserVehicle,
    answers: BatteryQuestionnaireResponse,
  ): Observable<BatteryRecommendationProduct[]> {
    return this.loadBatteryRecommendations(vehicle, answers).pipe(switchMap(joinWithProducts));
  }

  viewAllBatteries(vehicle: UserVehicle): void {
    NavigationService.navigate(
      Routes.Products({
        searchPreferences: { searchPhrase: 'battery' },
        refinementPreferences: new RefinementPreferencesBuilder()
          .updateActiveVehicleIdFilter(vehicle.id)
          .build(),
      }),
    );
  }
}

function joinWithProducts(
  recommendations: BatteryRecommendation[],
): Observable<BatteryRecommendationProduct[]> {
  if (recommendations.length === 0) return of([]);
  const withReasons = (product: ProductWithOldPrice) => ({
    product,
    reasonCodes: recommendations.find(({ partNumber }) => partNumber === product.partNumber)?.reasonCodes,
  });
  return APIClient.product
    .getProductsByIds({ productIds: recommendations.map(({ partSKU }) => partSKU) })
    .pipe(map((products) => products.map(withReasons)));
}

export const BatteryRecommenderService = new BatteryRecommenderServiceImpl();
