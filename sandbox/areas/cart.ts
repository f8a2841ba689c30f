import type {
  Cart,
  LightCart,
  PartialOrderItemsResponse,
  UpdateCartItemParams,
  UpdateCartItemResponse,
} from '@client/contract/commerce/cart';
import {
  type AddCartItemsResponse,
  type AddPromotionResponse,
  addItemsRoute,
  addPromotionRoute,
  type FreeShippingThresholdResponse,
  updateCartItemsRoute,
  updateItemRoute,
} from '@client/contract/commerce/cartRoutes';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { BadRequestError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { userOf } from '../hosts/session';
import { addLines, changeLines, type LineChange, orderIdOf, removeLine } from '../world/cart';
import { enterPromoCode, removePromoCode } from '../world/enterPromoCode';
import { getForSale } from '../world/getForSale';
import { heldFulfillment } from '../world/heldFulfillment';
import { lockCart } from '../world/lockCart';
import { readCart, readFreeShippingThreshold, readFullCart } from '../world/readCart';
import type { User } from '../world/User';

interface WithItemId {
  Params: { orderItemId: string };
}

/** Routes for the cart and its promotion codes. */
export function cartArea(api: FastifyInstance) {
  api.get('/cart', (request): Cart => readFullCart(request.world, userOf(request)));

  api.get('/cart/light', (request): LightCart => readCart(request.world, userOf(request)));

  api.post('/cart/recalculateLockAndGetCart', (request): Cart => {
    const user = userOf(request);
    lockCart(request.world, user);
    return readFullCart(request.world, user);
  });

  api.post('/cart/light/recalculateLockAndGetCart', (request): LightCart => {
    const user = userOf(request);
    lockCart(request.world, user);
    return readCart(request.world, user);
  });

  api.get('/cart/partialItems', (request): PartialOrderItemsResponse => {
    const { world } = request;
    const user = userOf(request);
    const partialOrderItems = user.cart.lines.map(({ orderItemId, product, quantity, fulfillment }) => ({
      orderItemId,
      productId: product.id,
      quantity,
      fulfillment: heldFulfillment(world, user, fulfillment),
    }));
    return { orderId: orderIdOf(world, user), partialOrderItems };
  });

  api.get(
    '/cart/freeShippingThreshold',
    (): FreeShippingThresholdResponse => ({ freeShippingThreshold: readFreeShippingThreshold() }),
  );

  api.post('/cart/items', (request): AddCartItemsResponse => {
    const { world } = request;
    const user = userOf(request);
    const { items } = readInput(addItemsRoute.request.body, request.body, 'body');
    const lines = addLines(
      world,
      user,
      items.map(({ productId, ...item }) => ({
        ...item,
        product: getForSale(user, productId, item.fulfillment),
      })),
    );
    return { orderId: orderIdOf(world, user), items: lines.map(({ orderItemId }) => ({ orderItemId })) };
  });

  api.patch('/cart/items', (request): UpdateCartItemResponse => {
    const user = userOf(request);
    const { items } = readInput(updateCartItemsRoute.request.body, request.body, 'body');
    changeLines(
      user,
      items.map((item) => toChange(user, item)),
    );
    return orderIdResponse(request);
  });

  api.patch<WithItemId>('/cart/items/:orderItemId', (request): UpdateCartItemResponse => {
    const { orderItemId } = request.params;
    const changes = readInput(updateItemRoute.request.body, withoutHeldAddress(request.body), 'body');
    const user = userOf(request);
    changeLines(user, [toChange(user, { orderItemId, ...changes })]);
    return orderIdResponse(request);
  });

  api.delete<WithItemId>('/cart/items/:orderItemId', (request): UpdateCartItemResponse => {
    const user = userOf(request);
    removeLine(user.cart, lineOf(user, request.params.orderItemId));
    return orderIdResponse(request);
  });

  api.post('/cart/promotion', (request): AddPromotionResponse => {
    const { code } = readInput(addPromotionRoute.request.body, request.body, 'body');
    const promoCode = enterPromoCode(request.world, userOf(request), code);
    return { ...orderIdResponse(request), promoCode };
  });

  api.delete<{ Params: { code: string } }>('/cart/promotion/:code', (request): UpdateCartItemResponse => {
    removePromoCode(request.world, userOf(request), request.params.code);
    return orderIdResponse(request);
  });
}

const orderIdResponse = (request: FastifyRequest) => ({ orderId: orderIdOf(request.world, userOf(request)) });

function lineOf({ cart }: User, orderItemId: string) {
  const line = cart.lines.find((candidate) => candidate.orderItemId === orderItemId);
  if (!line) throw new ApiError(BadRequestError, `The cart has no item ${orderItemId}.`);
  return line;
}

function toChange(user: User, { orderItemId, quantity = 0, fulfillment }: UpdateCartItemParams): LineChange {
  const line = lineOf(user, orderItemId);
  if (fulfillment) getForSale(user, line.product.id, fulfillment);
  // Some clients send 0 with a new fulfillment to mean that the quantity is unchanged.
  return { line, quantity: quantity > 0 ? quantity : undefined, fulfillment };
}

/**
 * With a new quantity the app echoes the cart's fulfillment, which has a full address instead of a chosen
 * one.
 */
function withoutHeldAddress(body: unknown): unknown {
  const { fulfillment, ...changes } = (body ?? {}) as { fulfillment?: { mode?: string; options?: object } };
  const isHeld =
    fulfillment?.mode === FulfillmentMode.HomeShipping &&
    !('preferredAddressId' in (fulfillment.options ?? {}));
  return { ...changes, fulfillment: isHeld ? { mode: fulfillment.mode } : fulfillment };
}
