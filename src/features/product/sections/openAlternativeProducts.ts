import { RefinementPreferencesBuilder } from '@/core/catalog/RefinementPreferencesBuilder';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { FitmentVehicle } from '@/core/navigation/routeParams';

/** Opens the product list with just these products, judged against the vehicle. */
export function openAlternativeProducts(productIds: string[], fitmentVehicle: FitmentVehicle) {
  NavigationService.navigate(
    Routes.Products({
      searchPreferences: { productIds },
      refinementPreferences: new RefinementPreferencesBuilder()
        .updateActiveVehicleIdFilter(fitmentVehicle.id)
        .build(),
    }),
  );
}
