import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { type Ref, useImperativeHandle, useMemo, useState } from 'react';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { SimpleFulfillmentTray } from '@/features/fulfillment/addToCart/SimpleFulfillmentTray';
import { ProductDetailsTray } from '@/features/product/details/ProductDetailsTray';
import { useDefaultStoreLoad } from './useDefaultStoreLoad';

export interface ProductTraysHandle {
  openFulfillment: (product: ProductWithOldPrice, quantity: number) => void;
  openDetails: (product: ProductWithOldPrice) => void;
}

interface TrayItem {
  tray: 'fulfillment' | 'details';
  product: ProductWithOldPrice;
  quantity?: number;
}

interface Props {
  ref: Ref<ProductTraysHandle>;
  storeId?: string;
  onStoreChange?: (product: ProductWithOldPrice, storeId: string) => void;
  getPrice: (productId: string) => ProductPriceAsyncState;
  isIncludedInBundlePrice?: boolean;
  fitmentVehicle?: FitmentVehicle;
  allowFitmentManageGarage?: boolean;
  /** Limits `fitmentVehicle` to some products. */
  showsFitment?: (product: ProductWithOldPrice) => boolean;
}

/** The trays that a card can open. They hold their own state, so that opening one doesn't render the list. */
export function ProductTrays({
  ref,
  storeId,
  onStoreChange,
  fitmentVehicle,
  showsFitment = () => true,
  ...details
}: Props) {
  // The item outlives `isOpen`: the tray still shows it while it slides away.
  const [item, setItem] = useState<TrayItem | undefined>(undefined);
  const [isOpen, setIsOpen] = useState(false);
  useImperativeHandle(ref, () => ({
    openFulfillment(product, quantity) {
      setItem({ tray: 'fulfillment', product, quantity });
      setIsOpen(true);
    },
    openDetails(product) {
      setItem({ tray: 'details', product });
      setIsOpen(true);
    },
  }));

  useDefaultStoreLoad(isOpen && item?.tray === 'fulfillment');
  const fulfillmentOption = useMemo(() => ({ mode: FulfillmentMode.StorePickup, storeId }), [storeId]);

  if (!item) return null;
  const { tray, product, quantity } = item;
  const visibility = {
    isVisible: isOpen,
    hideTray: () => setIsOpen(false),
    onTrayHide: () => setItem(undefined),
  };
  return tray === 'details' ? (
    <ProductDetailsTray
      {...visibility}
      {...details}
      item={product}
      fitmentVehicle={showsFitment(product) ? fitmentVehicle : undefined}
    />
  ) : (
    <SimpleFulfillmentTray
      {...visibility}
      item={product}
      quantity={quantity}
      fulfillmentOption={fulfillmentOption}
      onFulfillmentOptionChange={(option) => {
        if (option.storeId) onStoreChange?.(product, option.storeId);
      }}
    />
  );
}
