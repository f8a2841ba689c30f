import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { ACESFitmentState } from '@/features/product/fitment/useACESFitment';

/** Whether a product fits the vehicle exactly. An ACES verdict overrules the product's own status. */
export function isExactFit(
  product: ProductWithOldPrice,
  getACESFitment?: (product: ProductWithOldPrice) => ACESFitmentState,
): boolean {
  const fitment = getACESFitment?.(product).item?.fitment;
  const status = fitment?.type === 'fitment' ? fitment.status : product.fitmentStatus;
  return !!product.isFitted && status === FitmentStatus.Exact;
}
