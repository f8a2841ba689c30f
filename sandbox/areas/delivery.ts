/*
 * Registers the HTTP handlers that read and change how an order is shipped or collected, and those
 * that answer whether and when same-day delivery can reach a ZIP code. The cart handlers take the
 * user from the session, check the input with readInput and then work directly on user.cart, which
 * is the state they share. Refusals are thrown as ApiError before the cart is changed. The two
 * same-day handlers fall back on zipOf when the request names no ZIP code, and pass the world to
 * the functions that do the calculation.
 */
import type { DeliveryEstimate, EligibilityResponse } from '@client/contract/catalog/sameDayDelivery';
import { determineEligibilityRoute } from '@client/contract/catalog/sameDayDeliveryRoutes';
import { PickupPersonSchema, type UpdateCartItemResponse } from '@client/contract/commerce/cart';
import {
  checkDeliveryEstimateRoute,
  getShippingMethodsRoute,
  type PickupPersonResponse,
  type ShippingAddressResponse,
  type ShippingMethodsResponse,
  setShippingAddressRoute,
  updateShippingMethodRoute,
} from '@client/contract/commerce/cartRoutes';
import { ConflictError, NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import type { z } from 'zod';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { userOf, visitorOf } from '../hosts/session';
import { findStore } from '../seed/stores';
import { findAddress } from '../world/addressBook';
import { isDeliveredSameDay, orderIdOf, shippingAddressOf, shipTo } from '../world/cart';
import { countCart, sameDayZipOf } from '../world/countCart';
import { checkEligibility, estimateDelivery } from '../world/delivery';
import { readShipMode, shippingMethods } from '../world/shipping';
import type { User } from '../world/User';

/** Routes for shipping, same-day delivery and the pickup person. */
export function deliveryArea(api: FastifyInstance) {
  api.get('/cart/shippingMethods', (request): ShippingMethodsResponse => {
    const { world } = request;
    const user = userOf(request);
    // The result is dropped: the call is here only to check the query, and nothing below depends
    // on its values.
    readInput(getShippingMethodsRoute.request.query as z.ZodType, request.query, 'query');
    const { purchaseForFreeShipping } = countCart(world, user);
    return {
      orderId: orderIdOf(world, user),
      shipModes: shippingMethods.map((method) =>
        readShipMode(method, user.cart.shippingMethod, purchaseForFreeShipping),
      ),
    };
  });

  api.put('/cart/shippingMethod', (request): UpdateCartItemResponse => {
    const user = userOf(request);
    const { shipModeId } = readInput(updateShippingMethodRoute.request.body, request.body, 'body');
    const method = shippingMethods.find(({ modeId }) => modeId === shipModeId);
    // Thrown before the cart is touched, so an unknown id leaves both the chosen method and the
    // lock as they were.
    if (!method) throw new ApiError(NotFoundError, `There is no shipping method ${shipModeId}.`);
    user.cart.shippingMethod = method;
    // Choosing a method also unlocks the cart, even if it is the method already chosen.
    user.cart.isLocked = false;
    return { orderId: orderIdOf(request.world, user) };
  });

  api.get('/cart/shippingAddress', (request): ShippingAddressResponse => {
    const user = userOf(request);
    // The addressId is undefined as long as the cart has no shipping address; that is a normal
    // answer, not an error.
    return { orderId: orderIdOf(request.world, user), addressId: shippingAddressOf(user)?.addressId };
  });

  api.put('/cart/shippingAddress', (request): UpdateCartItemResponse => {
    const user = userOf(request);
    const { addressId } = readInput(setShippingAddressRoute.request.body, request.body, 'body');
    // The id must be in this user's own address book before shipTo may put it on the cart.
    if (!findAddress(user.addressBook, addressId)) {
      throw new ApiError(NotFoundError, `There is no address ${addressId}.`);
    }
    shipTo(user.cart, addressId);
    return { orderId: orderIdOf(request.world, user) };
  });

  api.get('/cart/pickupPerson', (request): PickupPersonResponse => {
    const user = userOf(request);
    return { orderId: orderIdOf(request.world, user), pickupPerson: pickupPersonOf(user) };
  });

  api.post('/cart/pickupPerson', (request): PickupPersonResponse => {
    const user = userOf(request);
    const pickupPerson = readInput(PickupPersonSchema, request.body, 'body');
    // POST only fills an empty place. A second POST gets a ConflictError and keeps the first
    // person; replacing somebody is left to PATCH.
    if (user.cart.pickupPerson) throw new ApiError(ConflictError, 'Somebody else is to collect this order.');
    user.cart.pickupPerson = pickupPerson;
    return { orderId: orderIdOf(request.world, user), pickupPerson };
  });

  api.patch('/cart/pickupPerson', (request): PickupPersonResponse => {
    const user = userOf(request);
    const pickupPerson = readInput(PickupPersonSchema, request.body, 'body');
    // Called for its exception alone: without it, a PATCH would name a pickup person where none
    // was set, which is the task of POST.
    pickupPersonOf(user);
    user.cart.pickupPerson = pickupPerson;
    return { orderId: orderIdOf(request.world, user), pickupPerson };
  });

  api.delete('/cart/pickupPerson', (request): PickupPersonResponse => {
    const user = userOf(request);
    // Read before the field is cleared, because the reply returns the person removed. It also
    // makes a second DELETE fail with a NotFoundError.
    const pickupPerson = pickupPersonOf(user);
    user.cart.pickupPerson = undefined;
    return { orderId: orderIdOf(request.world, user), pickupPerson };
  });

  api.post('/delivery/eligibility', (request): EligibilityResponse => {
    const { zip, items } = readInput(determineEligibilityRoute.request.body, request.body, 'body');
    // Uses visitorOf, whose result may be undefined, instead of userOf. In that case zipOf returns
    // undefined too, and checkEligibility has to work without a ZIP code.
    return checkEligibility(request.world, { zip: zip ?? zipOf(visitorOf(request)), items });
  });

  api.post('/cart/estimate', (request): DeliveryEstimate => {
    const user = userOf(request);
    const { zip, items } = readInput(checkDeliveryEstimateRoute.request.body, request.body, 'body');
    // Adds the same-day lines of the cart that the request leaves out, so that the estimate covers
    // them too. For a product in both, the request's quantity counts: with same-day lines A x 1
    // and B x 2, a request for A x 3 is estimated as A x 3 and B x 2.
    const others = user.cart.lines
      .filter((line) => isDeliveredSameDay(line) && !items.some(({ sku }) => sku === line.product.id))
      .map(({ product, quantity }) => ({ sku: product.id, quantity }));
    const estimate = estimateDelivery(request.world, {
      zip: zip ?? zipOf(user),
      items: [...items, ...others],
    });
    // No estimate is reported as an error, so a successful reply always carries one.
    if (!estimate) throw new ApiError(NotFoundError, 'Nobody can say when a delivery would arrive there.');
    return estimate;
  });
}

/**
 * Returns the person or throws, so GET, PATCH and DELETE refuse an empty place in the same way.
 */
function pickupPersonOf({ cart }: User) {
  if (!cart.pickupPerson) throw new ApiError(NotFoundError, 'Nobody else is to collect this order.');
  return cart.pickupPerson;
}

/** Returns the default ZIP code for a same-day delivery. */
function zipOf(user?: User): string | undefined {
  // Lets the eligibility handler pass on a visitor who may be missing.
  if (!user) return undefined;
  const { addressBook, defaultStoreId = '' } = user;
  // The address the cart ships to goes before the default one in the address book. Either may be
  // missing.
  const home =
    shippingAddressOf(user) ?? addressBook.addresses.find((address) => address.isDefaultUserAddress);
  // The first ZIP code found wins: the one from sameDayZipOf, then the home address, then the
  // default store. A user with only a default store gets that store's ZIP code, and one with none
  // of the three gets undefined.
  return sameDayZipOf(user) ?? home?.zipCode ?? findStore(defaultStoreId)?.zip;
}
