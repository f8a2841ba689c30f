import { isEqual } from '@client/core/util/isEqual';
import { useEffect, useMemo } from 'react';
import { toCartItemFulfillment } from '@/features/fulfillment/common/fulfillmentUtils';
import { useDefaultFulfillment } from '@/features/fulfillment/common/useDefaultFulfillment';
import type { ProductCardContentProps } from './ProductCardProps';

/** The shopper's choice of pickup or shipping on a card, and the store that a pickup would be at. */
export function useCardFulfillment(card: ProductCardContentProps, quantity: number) {
  const { product, price, fulfillmentStore, availableInStore, previouslySelectedFulfillment } = card;
  const isLoading = card.isLoadingAvailability || card.isLoadingStore;
  const nearbyStore = isLoading || availableInStore ? undefined : card.nearestStoreWithAvailability;
  const store = nearbyStore ?? fulfillmentStore;

  const { fulfillmentOption, setFulfillmentOptionUsingDefaultMethod } = useDefaultFulfillment({
    product,
    defaultStore: store,
    availableInStore: !!nearbyStore || availableInStore,
    defaultFulfillment: previouslySelectedFulfillment,
  });
  const fulfillment = useMemo(() => toCartItemFulfillment(fulfillmentOption), [fulfillmentOption]);

  const isReady = !!fulfillmentStore && !isLoading;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another fulfillment, or the store it waited for, may save the item
  useEffect(() => {
    if (!card.itemSaved || !fulfillment || !isReady) return;
    // Not subscribed: a bundle updates when called, whereas the cart would get the item a second time.
    if (!isEqual(fulfillment, previouslySelectedFulfillment)) {
      card.handlers.current.saveItem?.({ product, quantity, fulfillment, price });
    }
  }, [fulfillment, product.id, isReady]);

  return { store, fulfillment, fulfillmentOption, setMethod: setFulfillmentOptionUsingDefaultMethod };
}

export type CardFulfillment = ReturnType<typeof useCardFulfillment>;
