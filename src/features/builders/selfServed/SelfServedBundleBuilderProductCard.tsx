import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { Store } from '@client/contract/vehicles/store';
import { useCallback } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { BundleItem } from '@/core/navigation/routeParams';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { ProductQuantityPicker } from '@/features/fulfillment/addToCart/ProductQuantityPicker';
import type { IsProductAvailable } from '@/features/fulfillment/common/useAvailability';
import { ProductCard, type ProductCardProps } from '@/features/product/card/ProductCard';
import { describeProduct } from '@/features/product/common/describeProduct';
import { getPickupStoreId } from '@/features/productList/results/CollectionItem';
import { useStore } from '@/features/stores/info/useStore';
import { getBuilderListParams } from './bundleAnalytics';

interface Props
  extends Pick<
    ProductCardProps,
    | 'additionalNearStoreInstockLabel'
    | 'fitmentVehicle'
    | 'fitmentVehicleSpecLink'
    | 'getACESFitment'
    | 'getPrice'
    | 'isLoadingAvailability'
    | 'openProductDetails'
    | 'style'
  > {
  builderTitle: string;
  productParams: BundleItem;
  defaultStore?: Store;
  isProductAvailable: IsProductAvailable;
  /** Gets the item with its new quantity, which is 0 for a deletion. */
  saveItem: (item: BundleItem) => void;
  minQuantity?: number;
}

/** A chosen item on the overview. Only its quantity can be changed here. */
export function SelfServedBundleBuilderProductCard({
  builderTitle,
  productParams: item,
  defaultStore,
  isProductAvailable,
  // Not passed on: the product card would save the item again with another store.
  saveItem,
  minQuantity = 1,
  ...card
}: Props) {
  const { product, quantity, fulfillment } = item;
  const store = useStore(getPickupStoreId(item)).data ?? defaultStore;

  const setQuantity = useStableCallback((value: number) => saveItem({ ...item, quantity: value }));
  const renderPicker = useCallback(
    () => (
      <ProductQuantityPicker
        hideQuantityLabel
        hidePlaceholder
        quantity={quantity}
        minValidQuantity={minQuantity}
        onChange={setQuantity}
        onDelete={() => setQuantity(0)}
      />
    ),
    [quantity, minQuantity],
  );
  const trackSelectItem = (selected: ProductWithOldPrice) =>
    AnalyticsService.trackSelectItem({
      ...getBuilderListParams(builderTitle),
      ...describeProduct(selected, card.getPrice),
    });

  return (
    <ProductCard
      {...card}
      itemSaved
      showFitment
      hideFulfillment
      showPriceEachLabel
      allowFitmentManageGarage={false}
      product={product}
      fulfillmentStore={store}
      availableInStore={!!store && isProductAvailable(product, store.id, quantity)}
      previouslySelectedFulfillment={fulfillment}
      renderCustomAction={renderPicker}
      trackSelectItem={trackSelectItem}
    />
  );
}
