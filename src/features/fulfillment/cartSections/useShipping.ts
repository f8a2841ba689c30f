import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { useSelector } from 'react-redux';
import { catchError, defer, switchMap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { getPartialOrderItems } from '@/core/store/cart';
import { CartService } from '@/core/thunks/CartService';
import {
  isSameDayDelivery,
  isStorePicked,
  toDeliveryItems,
  toFulfillmentUpdates,
  toPickup,
} from '../common/cartItemUtils';
import { DeliveryService } from '../common/DeliveryService';
import { CustomError } from '../common/FulfillmentError';
import { constructSddFulfillment } from '../common/sameDayDeliveryUtils';
import {
  getIspuStoreId,
  getSddZipCode,
  validateIspuAndSddItems,
  validateIspuAvailability,
  validateSddAvailability,
} from './conversionChecks';

/**
 * The two ways out of a cart that mixes pickup and same-day delivery. Each is a lazy stream that checks everything
 * first and then moves the lines with one request, so a failure leaves the cart as it was.
 */
export function useShipping(orderItems: readonly PartialOrderItem[]) {
  const cartItems = useSelector(getPartialOrderItems);
  const pickupItems = orderItems.filter(isStorePicked);
  const sameDayItems = orderItems.filter(isSameDayDelivery);

  const updateShippingFromIspuToSdd = () =>
    defer(() => {
      validateIspuAndSddItems(pickupItems, sameDayItems);
      return estimateDelivery(getSddZipCode(sameDayItems), pickupItems);
    }).pipe(
      switchMap((estimate) => {
        validateSddAvailability(cartItems, pickupItems, estimate);
        return CartService.updateItems(toFulfillmentUpdates(pickupItems, constructSddFulfillment(estimate)));
      }),
    );

  const updateShippingFromSddToIspu = () =>
    defer(() => {
      validateIspuAndSddItems(pickupItems, sameDayItems);
      const storeId = getIspuStoreId(pickupItems);
      return validateIspuAvailability(cartItems, sameDayItems, storeId).pipe(
        switchMap(() => CartService.updateItems(toFulfillmentUpdates(sameDayItems, toPickup(storeId)))),
      );
    });

  return { updateShippingFromIspuToSdd, updateShippingFromSddToIspu };
}

const estimateDelivery = (zipCode: string, items: PartialOrderItem[]) =>
  DeliveryService.estimate({ zipCode, items: toDeliveryItems(items) }).pipe(
    catchError((error) => {
      logger.warn('An error occurred while estimating delivery in cart modal', error);
      throw new CustomError('Same Day Home Delivery is not available for all items in your cart');
    }),
  );
