import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import type { BundleItem, FitmentVehicle, SelfServedBundle } from '@/core/navigation/routeParams';
import { getDefaultStoreId } from '@/core/store/stores';
import { getProductAvailabilityParams } from '@/features/fulfillment/common/availabilityParams';
import { useAvailability } from '@/features/fulfillment/common/useAvailability';
import { describeProduct } from '@/features/product/common/describeProduct';
import { useACESFitment } from '@/features/product/fitment/useACESFitment';
import { useProductPrices } from '@/features/product/pricing/useProductPrices';
import { getPickupStoreId } from '@/features/productList/results/CollectionItem';
import { useStore } from '@/features/stores/info/useStore';
import { isVehicleComplete } from '@/features/vehicle/common/vehicleUtils';
import { useViewItemListTracking } from '@/ui/screen/useViewItemListTracking';
import { getBuilderListParams } from './bundleAnalytics';
import { useJudgedProducts } from './useJudgedProducts';

/** Loads what the overview's cards show besides the items themselves, and reports the list once it is there. */
export function useBundleProducts(
  bundle: SelfServedBundle,
  builderTitle: string,
  vehicle: Partial<FitmentVehicle> | undefined,
) {
  const items = useMemo(() => bundle.flat(), [bundle]);
  const products = useMemo(() => items.map(({ product }) => product), [items]);
  const fitmentVehicle = vehicle && isVehicleComplete(vehicle) ? vehicle : undefined;

  const { getPrice, loading: isLoadingPrices } = useProductPrices(products);
  const judged = useJudgedProducts(products, fitmentVehicle);
  const { getACESFitment, fitmentVehicleSpecLink } = useACESFitment(judged, fitmentVehicle?.id);
  const defaultStoreId = useSelector(getDefaultStoreId) ?? undefined;
  const { data: defaultStore } = useStore(defaultStoreId);
  const { isProductAvailable, isLoading: isLoadingAvailability } = useAvailability(
    products.map(({ id }) => id),
    defaultStoreId,
  );

  const listItems = useMemo(
    () =>
      items.map((listed) => {
        // A product that is in two steps is reported twice, both times as it is in the first.
        const item = items.find(({ product }) => product.id === listed.product.id) ?? listed;
        return {
          ...describeProduct(item.product, getPrice),
          availability: getProductAvailabilityParams({
            item: item.product,
            fulfillmentStoreId: getPickupStoreId(item) ?? defaultStoreId,
            isProductAvailable,
            quantity: item.quantity,
          }),
        };
      }),
    [items, getPrice, defaultStoreId, isProductAvailable],
  );
  useViewItemListTracking({
    isReady: items.length > 0 && !isLoadingPrices && !isLoadingAvailability,
    ...getBuilderListParams(builderTitle),
    listItems,
  });

  const judgedBundle = useMemo(() => {
    // Without a vehicle no fitment is shown.
    if (!fitmentVehicle) return bundle;
    const judge = (product: BundleItem['product']) =>
      judged.find(({ id }) => id === product.id) ?? { ...product, fitmentStatus: undefined };
    return bundle.map((step) => step.map((item) => ({ ...item, product: judge(item.product) })));
  }, [bundle, judged, fitmentVehicle]);

  return {
    judgedBundle,
    getPrice,
    fitmentVehicle,
    fitmentVehicleSpecLink,
    getACESFitment,
    defaultStore,
    isProductAvailable,
    isLoadingAvailability,
  };
}
