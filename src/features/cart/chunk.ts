export { CheckoutError } from './placeOrder/CheckoutError';
export { SavedForLaterScreen as SavedForLater } from './savedForLater/SavedForLaterScreen';
export { CartCheckout } from './screen/CartCheckout';
