export { CheckoutAddressFormScreen as CheckoutAddressForm } from './addresses/CheckoutAddressFormScreen';
export { CheckoutAddressPicker } from './addresses/CheckoutAddressPicker';
export { CheckoutGiftCardForm } from './giftCards/CheckoutGiftCardForm';
export { GiftCardsBalanceCheck } from './giftCards/GiftCardsBalanceCheck';
export { GiftCardsInfo } from './giftCards/GiftCardsInfo';
export { CheckoutPickupPersonForm } from './pickupPerson/CheckoutPickupPersonForm';
export { StoredPayments } from './storedPayments/StoredPayments';
