import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { ToastService } from '@/core/toasts/ToastService';
import { useProducts } from '@/features/product/common/useProducts';

const noProducts: ProductWithOldPrice[] = [];

/** Loads the oils with their fitment for a vehicle. There are none after a failure, which the shopper is told. */
export function useAllProducts(productIds: string[], vehicle: UserVehicle | undefined) {
  const { data = noProducts, loading } = useProducts(productIds, vehicle, ToastService.showErrorToast);
  return { data, loading };
}
