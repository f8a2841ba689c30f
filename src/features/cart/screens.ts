import { lazyFeature } from '@/core/navigation/lazyFeature';

const cart = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const cartScreens = {
  CartCheckout: cart.screen('CartCheckout'),
  CheckoutError: cart.screen('CheckoutError'),
  SavedForLater: cart.screen('SavedForLater'),
};
