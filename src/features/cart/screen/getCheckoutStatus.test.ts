import type { PaymentInstruction } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import { fakeCart, fakeOrderItem } from '@test/fakes';
import { PaymentErrorType } from '@/features/checkout/common/paymentHelpers';
import {
  deliverable,
  fakeEstimate,
  heldPickup,
  heldSameDay,
  overForToday,
} from '@/features/fulfillment/common/deliveryFixture';
import { type CartLine, toCartView } from '../common/cartView';
import { type CheckoutState, initialCheckoutState } from '../common/checkoutState';
import { getCheckoutStatus } from './getCheckoutStatus';

type Facts = Parameters<typeof getCheckoutStatus>[0];

const newCard = { selectedPaymentOption: 'credit card', isPaymentValid: true } as const;
const delivery: Facts['delivery'] = {
  isLoading: false,
  hasSameDayDeliveryEligibleZip: true,
  deliveryEstimate: fakeEstimate(),
  getProductDeliveryInfo: () => deliverable,
};
const address = { zipCode: '43215' } as Address;
const giftCardPayment = { amount: 5 } as PaymentInstruction;

const shipped = fakeOrderItem();
const pickedUp = fakeOrderItem({ fulfillment: heldPickup() });
const sameDay = fakeOrderItem({ fulfillment: heldSameDay() });
const cartOf = (orderItems: CartLine[], fields: Parameters<typeof fakeCart>[0] = {}) =>
  toCartView({ ...fakeCart({ zipCodeForSameDayDelivery: '27601', ...fields }), orderItems });
const paying = (state: Partial<CheckoutState>) => ({ state: { ...initialCheckoutState, ...state } });

const inSameDayZip = { shippingAddress: { ...address, zipCode: '27601' } };
const blocked = { hasIssueWithItems: true, paymentOptionsDisabled: true };

test.each<[string, Partial<Facts>, Partial<ReturnType<typeof getCheckoutStatus>>]>([
  ['nothing', {}, {}],
  [
    'no address for a parcel',
    { shippingAddress: undefined },
    { hasMissingShippingAddress: true, paymentOptionsDisabled: true },
  ],
  ['no address, but a pickup', { shippingAddress: undefined, cart: cartOf([pickedUp]) }, {}],
  [
    'an address outside the ZIP code of the same-day delivery',
    { cart: cartOf([sameDay]) },
    { hasMissingShippingAddress: true, paymentOptionsDisabled: true },
  ],
  ['an address inside it', { cart: cartOf([sameDay]), ...inSameDayZip }, {}],
  [
    'a line out of stock',
    { cart: cartOf([{ ...shipped, availability: { available: false, quantity: 0 } }]) },
    { ...blocked, isAddressLocked: true },
  ],
  ['a line whose stock is unknown', { cart: cartOf([{ ...shipped, availability: undefined }]) }, {}],
  [
    'a line that may not be sold at the address, which can be changed',
    { cart: cartOf([{ ...shipped, restrictedForSale: true }]) },
    blocked,
  ],
  [
    'pickup beside same-day delivery',
    { cart: cartOf([pickedUp, sameDay]), ...inSameDayZip },
    { ...blocked, isAddressLocked: true },
  ],
  [
    'a same-day delivery that is over for today',
    {
      cart: cartOf([sameDay]),
      ...inSameDayZip,
      delivery: { ...delivery, getProductDeliveryInfo: () => overForToday },
    },
    { ...blocked, isAddressLocked: true },
  ],
  [
    'a same-day delivery without an estimate',
    {
      cart: cartOf([sameDay]),
      ...inSameDayZip,
      delivery: { ...delivery, deliveryEstimate: undefined },
    },
    { ...blocked, isAddressLocked: true },
  ],
  ['no payment', paying({}), { hasMissingPaymentInforamtion: true }],
  [
    'a declined payment',
    paying({ ...newCard, paymentErrorType: PaymentErrorType.GenericCreditCardError }),
    { hasMissingPaymentInforamtion: true },
  ],
  ['a gift card that pays in part', paying({ giftCardPayment }), { hasMissingPaymentInforamtion: true }],
  [
    'a gift card that pays for everything',
    { ...paying({ giftCardPayment }), cart: cartOf([shipped], { orderPrice: { balanceDue: 0 } }) },
    { paymentOptionsDisabled: true },
  ],
  [
    'a stored card without its security code',
    { ...paying({ selectedPaymentOption: 'credit card' }), hasStoredCard: true },
    { isStoredPaymentComplete: false },
  ],
  [
    'a stored card with it',
    { ...paying({ selectedPaymentOption: 'credit card', isCvcValid: true }), hasStoredCard: true },
    {},
  ],
])('the checkout with %s', (_, facts, expected) => {
  const cart = cartOf([shipped]);
  const status = getCheckoutStatus({
    cart,
    isCartLoading: false,
    shippingAddress: address,
    hasStoredCard: false,
    delivery,
    ...paying(newCard),
    ...facts,
  });
  expect(status).toMatchObject({
    hasIssueWithItems: false,
    isAddressLocked: false,
    hasMissingShippingAddress: false,
    paymentOptionsDisabled: false,
    hasMissingPaymentInforamtion: false,
    isStoredPaymentComplete: true,
    ...expected,
  });
});
