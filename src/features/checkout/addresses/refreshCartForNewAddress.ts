import { CartService } from '@/core/thunks/CartService';

/** Makes the cart reload its shipping and tax, and report the shipping information. */
export const refreshCartForNewAddress = () =>
  CartService.refresh({ forceLock: true, shouldTrackShippingInfo: true });
