import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { RiriHttpError } from '@client/contract/errors/RiriHttpError';
import { useState } from 'react';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { OilBundleItem } from '@/core/navigation/routeParams';
import { useTask } from '@/core/streams/useTask';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';
import { defaultProductErrorMessage, getErrorMessage, itemNotShippableErrorMessage } from './reviewErrors';
import { reviewList } from './reviewList';
import { trackOilBundleEvent } from './trackOilBundleEvent';

const trackingInformation = { page: 'oil_bundle_builder_page', ...reviewList };

const cannotShip = ({ product, fulfillment }: OilBundleItem) =>
  fulfillment.mode === FulfillmentMode.HomeShipping && !product.shippable;

/** Adds a bundle's lines with one request and opens the cart. After a refusal it stays blocked until `unblock`. */
export function useAddBundleToCart() {
  const [run, isAdding] = useTask();
  const [isBlocked, setIsBlocked] = useState(false);
  // The title outlasts `isVisible`, since the dialog still shows it while closing.
  const [errorDialog, setErrorDialog] = useState({ isVisible: false, title: defaultProductErrorMessage });

  const fail = (title: string) => {
    setErrorDialog({ isVisible: true, title });
    setIsBlocked(true);
  };

  const addToCart = (lines: OilBundleItem[]) => {
    if (lines.some(cannotShip)) return fail(itemNotShippableErrorMessage);
    run(
      () => CartService.addItemsToCart(lines.map((line) => ({ addToCartParams: line, trackingInformation }))),
      {
        next: () => {
          trackOilBundleEvent('Add to Cart', lines.map(({ product }) => product.id).join(','));
          NavigationService.navigate(Routes.CartCheckout());
        },
        error: (error) => {
          logger.warn('An error occurred while adding/updating item to cart', error);
          if (error instanceof RiriHttpError) fail(getErrorMessage(error));
          // Without a response nothing is wrong with the items, and the shopper may try again.
          else ToastService.showErrorToast(error);
        },
      },
    );
  };

  return {
    addToCart,
    isAdding,
    isBlocked,
    unblock: () => setIsBlocked(false),
    errorDialog: { ...errorDialog, onClose: () => setErrorDialog({ ...errorDialog, isVisible: false }) },
  };
}
