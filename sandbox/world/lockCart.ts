/*
 * Checks that a cart can be ordered, renews its expired delivery windows and then marks it as
 * locked. Everything that can refuse the cart runs before the first write, so a cart with a bad
 * store keeps its windows and its lock state.
 */
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import {
  ClosedStoreError,
  InvalidStoreError,
  NoOrderItemsForOrderError,
} from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import { findStore } from '../seed/stores';
import type { World } from './createWorld';
import { findDeliveryArea, nextWindow } from './delivery';
import { isWindowExpired } from './heldFulfillment';
import { checkPromotions } from './placeOrder';
import { promotionsOf } from './promotions';
import type { User } from './User';

/** Locks the cart for checkout. It can be ordered until something in it changes. */
export function lockCart(world: World, user: User) {
  const { cart } = user;
  if (cart.lines.length === 0) throw new ApiError(NoOrderItemsForOrderError, 'There is nothing in the cart.');
  for (const { orderItemId, fulfillment } of cart.lines) {
    // Home shipping involves no store, so the store checks don't apply to it.
    if (fulfillment.mode === FulfillmentMode.HomeShipping) continue;
    const { storeId } = fulfillment.options;
    const store = findStore(storeId);
    // This comes before the b2cEnabled check so that a closed store is reported as closed even if
    // it takes no orders either. An unknown store passes here and fails the next check.
    if (store?.isClosedForGood) {
      throw new ApiError(ClosedStoreError, 'A store in the cart has closed for good.', { id: storeId });
    }
    if (!store?.b2cEnabled) {
      throw new ApiError(InvalidStoreError, 'A store in the cart takes no orders.', [
        { orderItemId, storeId },
      ]);
    }
  }
  checkPromotions(promotionsOf(world, user));
  renewDeliveryWindow(world, user);
  cart.isLocked = true;
}

/** Replaces an expired delivery window with the next one. */
function renewDeliveryWindow(world: World, { cart }: User) {
  for (const line of cart.lines) {
    const { fulfillment } = line;
    if (fulfillment.mode !== FulfillmentMode.SameDayDelivery || !isWindowExpired(world, fulfillment))
      continue;
    const area = findDeliveryArea(fulfillment.options.zip);
    if (!area) continue;
    const { windowId, expires } = nextWindow(world, area);
    const options = { ...fulfillment.options, windowId, expires: new Date(expires).toISOString() };
    // The line gets a new fulfillment object instead of a change to the old one, so other holders
    // of the old object see no difference. Store and zip carry over, and only the window and its
    // expiry change.
    line.fulfillment = { ...fulfillment, options };
  }
}
