import type { Product } from '@client/contract/catalog/product';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { useCallback, useMemo } from 'react';
import { useRowState } from '@/ui/display/useRowState';
import { DefaultFulfillmentMethod, type FulfillmentOption } from './FulfillmentOption';
import { getDefaultProductFulfillmentOption } from './fulfillmentUtils';

interface Inputs {
  product: Pick<Product, 'id' | 'storePickable' | 'shippable'>;
  /** Whether `defaultStore` has the wanted quantity. */
  availableInStore?: boolean;
  defaultStore?: { id: string };
  /** What the product already has in a cart line or bundle. */
  defaultFulfillment?: { mode?: FulfillmentMode };
}

const modes = {
  [DefaultFulfillmentMethod.SameDay]: FulfillmentMode.StorePickup,
  [DefaultFulfillmentMethod.Shipping]: FulfillmentMode.HomeShipping,
};

/** The shopper's choice between pickup and shipping for a product. The pickup store follows the inputs, the mode doesn't. */
export function useDefaultFulfillment({
  product,
  availableInStore,
  defaultStore,
  defaultFulfillment,
}: Inputs) {
  const [mode, setMode] = useRowState(
    `fulfillment ${product.id}`,
    defaultFulfillment?.mode ?? getDefaultProductFulfillmentOption(product).mode,
  );
  const storeId = mode === FulfillmentMode.StorePickup && availableInStore ? defaultStore?.id : undefined;
  const fulfillmentOption = useMemo<FulfillmentOption>(
    // A same-day delivery needs an estimate, which only the cart has.
    () => (mode === FulfillmentMode.SameDayDelivery ? {} : { mode, ...(storeId && { storeId }) }),
    [mode, storeId],
  );
  const setFulfillmentOptionUsingDefaultMethod = useCallback(
    (method: DefaultFulfillmentMethod) => setMode(modes[method]),
    [setMode],
  );
  return { fulfillmentOption, setFulfillmentOptionUsingDefaultMethod };
}
