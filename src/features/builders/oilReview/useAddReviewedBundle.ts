import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { isRefusal } from '@client/core/streams/isRefusal';
import { useState } from 'react';
import { logger } from '@/core/api/logger';
import type { OilBundleItem } from '@/core/navigation/routeParams';
import { ToastService } from '@/core/toasts/ToastService';
import { useAddBundleToCart } from '../common/useAddBundleToCart';
import { trackOilBundleEvent } from '../oilWizard/trackOilBundleEvent';
import { defaultProductErrorMessage, getErrorMessage, itemNotShippableErrorMessage } from './reviewErrors';
import { reviewList } from './reviewList';

const trackingInformation = { page: 'oil_bundle_builder_page', ...reviewList };

const cannotShip = ({ product, fulfillment }: OilBundleItem) =>
  fulfillment.mode === FulfillmentMode.HomeShipping && !product.shippable;

/** Adds the bundle's lines to the cart. After a refusal, which a dialog explains, it stays blocked until `unblock`. */
export function useAddReviewedBundle() {
  const [add, isAdding] = useAddBundleToCart(trackingInformation);
  const [isBlocked, setIsBlocked] = useState(false);
  // The title outlasts `isVisible`, since the dialog still shows it while closing.
  const [errorDialog, setErrorDialog] = useState({ isVisible: false, title: defaultProductErrorMessage });

  const refuse = (title: string) => {
    setErrorDialog({ isVisible: true, title });
    setIsBlocked(true);
  };

  const addToCart = (lines: OilBundleItem[]) => {
    if (lines.some(cannotShip)) return refuse(itemNotShippableErrorMessage);
    add(lines, {
      onAdded: () => trackOilBundleEvent('Add to Cart', lines.map(({ product }) => product.id).join(',')),
      onFailed: (error) => {
        logger.warn('An error occurred while adding/updating item to cart', error);
        if (isRefusal(error)) refuse(getErrorMessage(error));
        // Without a response nothing is wrong with the items, and the shopper may try again.
        else ToastService.showErrorToast(error);
      },
    });
  };

  return {
    addToCart,
    isAdding,
    isBlocked,
    unblock: () => setIsBlocked(false),
    errorDialog: { ...errorDialog, onClose: () => setErrorDialog({ ...errorDialog, isVisible: false }) },
  };
}
