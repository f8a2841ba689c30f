import type { Store } from '@client/contract/vehicles/store';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { StoreDetailsOptions } from '@/core/navigation/routeParams';

/** Opens a store's details. A flow's options go along, so that choosing the store there still serves that flow. */
export const openStoreDetails = ({ id, distanceMiles }: Store, storeDetailsOptions?: StoreDetailsOptions) =>
  NavigationService.navigate(
    Routes.StoreDetails({
      storeId: id,
      distance: distanceMiles,
      ...(storeDetailsOptions && { storeDetailsOptions }),
    }),
  );
