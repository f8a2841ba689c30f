import type { Product } from '@client/contract/catalog/product';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { useCallback, useMemo, useState } from 'react';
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

/**
 * The shopper's choice between pickup and shipping for a product. The mode is set once per product, so a recycled
 * card starts afresh; the pickup store follows the inputs.
 */
export function useDefaultFulfillment({
  product,
  availableInStore,
  defaultStore,
  defaultFulfillment,
}: Inputs) {
  const initial = {
    productId: product.id,
    mode: defaultFulfillment?.mode ?? getDefaultProductFulfillmentOption(product).mode,
  };
  const [choice, setChoice] = useState(initial);
  const isOtherProduct = choice.productId !== product.id;
  if (isOtherProduct) setChoice(initial);

  const { mode } = isOtherProduct ? initial : choice;
  const storeId = mode === FulfillmentMode.StorePickup && availableInStore ? defaultStore?.id : undefined;
  const fulfillmentOption = useMemo<FulfillmentOption>(
    // A same-day delivery needs an estimate, which only the cart has.
    () => (mode === FulfillmentMode.SameDayDelivery ? {} : { mode, ...(storeId && { storeId }) }),
    [mode, storeId],
  );
  const setFulfillmentOptionUsingDefaultMethod = useCallback(
    (method: DefaultFulfillmentMethod) => setChoice(({ productId }) => ({ productId, mode: modes[method] })),
    [],
  );
  return { fulfillmentOption, setFulfillmentOptionUsingDefaultMethod };
}
