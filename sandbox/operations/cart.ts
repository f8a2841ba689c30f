/*
 * Tests the cart of whichever shop it is given. Each test starts with a new guest, so the carts
 * don't affect one another. Calls return observables, whose first value is awaited through the
 * alias get, and they run one after the other because a step builds on the cart that the previous
 * one left. The ids in the answers link the steps.
 */
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { firstValueFrom as get } from 'rxjs';
import { productNumbered } from '../seed/products';
import { home } from './home';
import type { Shop } from './openShop';

/**
 * Products are looked up by part number, so the tests hold no product ids of their own.
 */
const blade = productNumbered('QB22').id;
const battery = productNumbered('KGD-35').id;

/**
 * The constant assertion keeps the exact enum member as the type, which tells the forms of
 * fulfillment apart.
 */
const shipped = { mode: FulfillmentMode.HomeShipping as const };
const collected = { mode: FulfillmentMode.StorePickup as const, options: { storeId: '1201' } };

/** Contract tests for the cart and its fulfillment. */
export function cartOperations(shop: Shop) {
  test('lines are added, changed, removed and saved for later', async () => {
    const { cart, savedForLaterService: later } = shop.newGuest();
    // Both ids are kept: the order id must stay the same through all later changes, and the item
    // id tells the blade's line from the battery's.
    const { orderId, orderItemId } = await get(
      cart.addItem({ productId: blade, quantity: 1, fulfillment: shipped }),
    );
    const { items } = await get(cart.addItems([{ productId: battery, quantity: 1, fulfillment: collected }]));
    // The first item of this answer has to be the new battery line, not the blade that was in the
    // cart before; the comparison below depends on it.
    const other = items[0]?.orderItemId ?? '';
    await get(cart.updateItem({ orderItemId, quantity: 3 }));
    // Only the fulfillment is sent, so the battery moves from store pickup to shipping and keeps
    // its other values.
    await get(cart.updateItems([{ orderItemId: other, fulfillment: shipped }]));
    expect(await get(cart.getPartialOrderItems())).toMatchObject({
      orderId,
      partialOrderItems: [
        { orderItemId, productId: blade, quantity: 3 },
        { orderItemId: other, productId: battery, fulfillment: shipped },
      ],
    });

    const saved = await get(later.addItemToSavedForLater({ productId: battery, quantity: 1 }));
    // The test takes the line out of the cart itself, after the product was saved with a call that
    // names the product and not the line.
    await get(cart.deleteItem(other));
    expect(await get(later.getSavedForLater())).toMatchObject({ items: [{ productId: battery, ...saved }] });
    // Removing a saved product answers with the same value that saving it gave.
    expect(await get(later.removeItemFromSavedForLater(saved.savedForLaterItemId))).toEqual(saved);
    // Lists are compared by length too, so this also proves that the battery's line is gone.
    expect(await get(cart.getLightCart())).toMatchObject({ orderId, orderItems: [{ orderItemId }] });
  });

  test('codes make a cart cheaper while they are on it', async () => {
    const { cart, promo } = shop.newGuest();
    await get(cart.addItem({ productId: battery, quantity: 1, fulfillment: shipped }));
    expect(await get(promo.applyCode('SAVES15'))).toMatchObject({ promoCode: 'SAVES15' });
    expect(await get(cart.getLightCart())).toMatchObject({ allAddedPromoCodes: [{ code: 'SAVES15' }] });
    await get(promo.cancelCode('SAVES15'));
    // An empty list matches only an empty list, so a code that stayed behind would fail here.
    expect(await get(cart.getLightCart())).toMatchObject({ allAddedPromoCodes: [] });
  });

  test('a cart is shipped where and how the shopper likes', async () => {
    const { address, cart } = shop.newGuest();
    await get(cart.addItem({ productId: blade, quantity: 1, fulfillment: shipped }));
    // The address has to exist first, because the cart refers to it by its id.
    const { addressId } = await get(address.addNewAddress(home));
    await get(cart.setShippingAddress(addressId));
    expect(await get(cart.getShippingAddress())).toMatchObject({ addressId });

    const threshold = await get(cart.getFreeShippingThreshold());
    expect(threshold).toEqual({ amount: 35, currency: 'USD' });
    await get(cart.updateShippingMethod('40503'));
    const methods = await get(cart.getShippingMethods(home.zipCode));
    // Filtering before comparing shows that the chosen method is selected and that no other one
    // is.
    expect(methods.filter(({ selected }) => selected)).toMatchObject([{ modeId: '40503' }]);
  });

  test('another person picks up a cart', async () => {
    const { cart } = shop.newGuest();
    const pickupPerson = {
      firstName: 'Sam',
      lastName: 'Hill',
      email: 'sam@example.com',
      phone: '6145550100',
    };
    // The list is in the order in which the calls must take effect. All four are created up front,
    // which works as long as a request starts only when get subscribes to it. Even the deletion
    // answers with the person.
    for (const call of [
      cart.createPickupPerson(pickupPerson),
      cart.getPickupPerson(),
      cart.updatePickupPerson(pickupPerson),
      cart.deletePickupPerson(),
    ]) {
      expect(await get(call)).toMatchObject({ pickupPerson });
    }
    // The error shows that the deletion took effect, as its own answer still held the person.
    await expect(get(cart.getPickupPerson())).rejects.toMatchObject({ name: 'NotFoundError' });
  });

  test('a cart is delivered the same day', async () => {
    const { cart, delivery } = shop.newGuest();
    const request = { zip: '43222', items: [{ sku: blade, quantity: 2 }] };
    expect(await get(delivery.checkEligibility(request))).toMatchObject({
      storeTimeZone: 'America/New_York',
      deliveryEligibleProducts: [{ sku: blade, quantity: 2, zip: '43222' }],
    });
    // The estimate supplies the store, the vendor, the cost and the delivery windows that the cart
    // line needs, so it comes before adding the product. The defaults satisfy the types.
    const {
      vendor,
      orvLocationId,
      totalShippingCost = 0,
      deliveryWindows = [],
    } = await get(cart.estimate(request));
    const { windowId, expires } = deliveryWindows[0] ?? {};
    // Repeats the estimate's values with its first window. The ZIP code is added below, as the
    // estimate isn't asked to return it.
    const options = {
      storeId: orvLocationId,
      vendor,
      totalShippingCost,
      windowId,
      expires,
      isWindowExpired: false,
    };
    const fulfillment = {
      mode: FulfillmentMode.SameDayDelivery as const,
      options: { ...options, zip: '43222' },
    };
    await get(cart.addItem({ productId: blade, quantity: 2, fulfillment }));
    // The items are split off because the full cart extends them: spreading lightCart below must
    // not bring in the shorter list.
    const { orderItems, ...lightCart } = await get(cart.getLightCart());
    expect(lightCart).toMatchObject({
      zipCodeForSameDayDelivery: '43222',
      orderPrice: { sameDayDeliveryCharge: totalShippingCost },
    });
    expect(orderItems).toMatchObject([{ fulfillment }]);

    // The full cart adds what same-day delivery needs.
    for (const call of [cart.getCart(), cart.recalculateLockAndGetCart()]) {
      // Reading the cart and recalculating it must give the same: all values of the light cart,
      // plus the estimate and the item's availability.
      expect(await get(call)).toMatchObject({
        ...lightCart,
        isZipEligibleForSameDayDelivery: true,
        deliveryEstimate: { items: [{ sku: blade, quantity: 2 }], orvLocationId, totalShippingCost },
        orderItems: [{ ...orderItems[0], availability: { available: true }, delivery: { zip: '43222' } }],
      });
    }
  });
}
