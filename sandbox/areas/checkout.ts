/*
 * Handles the payments of the user's cart and the steps of a PayPal checkout. Handlers find the
 * user through the session, validate the body and then read or change the cart; most answer with
 * the cart's order id. PayPal takes several calls: a token is opened first, then checked on return
 * and again at express checkout, which records a transaction under that token. The world holds
 * these records, so the token links calls that otherwise share nothing.
 */
import { randomBytes } from 'node:crypto';
import type { UpdateCartItemResponse } from '@client/contract/commerce/cart';
import { addPaymentInstructionRoute } from '@client/contract/commerce/cartRoutes';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import {
  type CybersourcePublicKey,
  type NewPaymentInstruction,
  PayPalExpressCheckoutRequestSchema,
  type PayPalExpressCheckoutResponse,
  PayPalGetTokenRequestSchema,
  type PayPalGetTokenResponse,
  PayPalReturnRequestSchema,
  type PayPalReturnResponse,
} from '@client/contract/commerce/payment';
import { generateCybersourceKeyRoute } from '@client/contract/commerce/paymentRoutes';
import {
  BadRequestError,
  InvalidPayPalAddressError,
  NotFoundError,
} from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { userOf } from '../hosts/session';
import { orderIdOf, shippingAddressOf } from '../world/cart';
import { countCart } from '../world/countCart';
import { newId } from '../world/newId';
import { addPayment } from '../world/payments';
import { checkPayPalToken, openPayPalPayment, payPalAddressOf, payPalEmail } from '../world/payPal';
import type { User } from '../world/User';

/** Routes for the cart's payments. */
export function checkoutArea(api: FastifyInstance) {
  api.post('/checkout/cybersource/key', ({ body }): CybersourcePublicKey => {
    // The parsed input is not needed; the call is there to refuse a body that breaks the contract.
    // Sixteen random bytes then give a key id of 32 hex digits.
    readInput(generateCybersourceKeyRoute.request.body, body, 'body');
    return { keyId: randomBytes(16).toString('hex') };
  });

  api.post('/cart/paymentInstruction', (request): NewPaymentInstruction => {
    const { world } = request;
    const user = userOf(request);
    const { paymentInstruction } = readInput(addPaymentInstructionRoute.request.body, request.body, 'body');
    // The balance is counted before the new payment joins the cart, so addPayment is told what was
    // due until then.
    const { balanceDue } = countCart(world, user);
    return {
      orderId: orderIdOf(world, user),
      ...addPayment(world, user, paymentInstruction.paymentDetails, balanceDue),
    };
  });

  api.delete('/cart/paymentInstruction', (request): UpdateCartItemResponse => {
    const user = userOf(request);
    // Works on a cart without payments too, so this route has no error for an empty list.
    user.cart.payments = [];
    return { orderId: orderIdOf(request.world, user) };
  });

  api.delete<{ Params: { id: string } }>(
    '/cart/paymentInstruction/:id',
    (request): UpdateCartItemResponse => {
      const user = userOf(request);
      // Equal lengths mean that no payment had this id. With two payments and one match, one is
      // left and replaces the list; without a match the cart stays as it was.
      const others = user.cart.payments.filter(({ instruction }) => instruction.id !== request.params.id);
      if (others.length === user.cart.payments.length) {
        throw new ApiError(NotFoundError, `The cart has no payment ${request.params.id}.`);
      }
      user.cart.payments = others;
      return { orderId: orderIdOf(request.world, user) };
    },
  );

  api.post('/paypal/token', (request): PayPalGetTokenResponse => {
    const user = userOf(request);
    const { overridePayPalAddress } = readInput(PayPalGetTokenRequestSchema, request.body, 'body');
    // An address is demanded only if the app overrides PayPal's and at least one line is shipped.
    // A cart that is empty or all store pickup gets its token without one.
    if (overridePayPalAddress && isShipped(user) && !shippingAddressOf(user)) {
      throw new ApiError(InvalidPayPalAddressError, 'Nobody has told where to ship the order.');
    }
    return { token: openPayPalPayment(request.world) };
  });

  api.post('/paypal/return', (request): PayPalReturnResponse => {
    const user = userOf(request);
    const { PayerID, token } = readInput(PayPalReturnRequestSchema, request.body, 'body');
    // An unknown token must stop the request here, before an answer confirms the payer.
    checkPayPalToken(request.world, token);
    return {
      policyIdPaypal: '10164',
      callerCommand: 'PayPalReturn',
      checkoutType: 'PAYPAL',
      updateShipmodeIfRequired: 'true',
      redirecturl: 'AddressUpdate',
      orderId: orderIdOf(request.world, user),
      payerId: PayerID,
      paypalEmail: payPalEmail,
      token,
      addressId: payPalAddressOf(request.world, user).addressId,
    };
  });

  api.post('/paypal/expressCheckout', (request): PayPalExpressCheckoutResponse => {
    const { world, body } = request;
    const { orderId, token } = readInput(PayPalExpressCheckoutRequestSchema, body, 'body');
    // The order id is compared before anything is recorded, so a checkout begun for another order
    // leaves no transaction behind.
    if (orderId !== orderIdOf(world, userOf(request))) {
      throw new ApiError(BadRequestError, `The cart is no longer order ${orderId}.`);
    }
    checkPayPalToken(world, token);
    // The transaction is stored under the token so that a later payment can be matched with it. A
    // second checkout with the same token replaces the earlier id.
    const transactionId = newId(world);
    world.payPalTransactions.set(token, transactionId);
    return { transactionId };
  });
}

/**
 * One shipped line is enough, so a cart mixing pickup and delivery counts as shipped; an empty
 * cart does not.
 */
const isShipped = ({ cart }: User) =>
  cart.lines.some(({ fulfillment }) => fulfillment.mode !== FulfillmentMode.StorePickup);
