import { lazyFeature } from '@/core/navigation/lazyFeature';

const checkout = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const checkoutScreens = {
  CheckoutAddressPicker: checkout.screen('CheckoutAddressPicker'),
  CheckoutAddressForm: checkout.screen('CheckoutAddressForm'),
  CheckoutGiftCardForm: checkout.screen('CheckoutGiftCardForm'),
  CheckoutPickupPerson: checkout.screen('CheckoutPickupPersonForm'),
  GiftCardsBalanceCheck: checkout.screen('GiftCardsBalanceCheck'),
  GiftCardsInfo: checkout.screen('GiftCardsInfo'),
  StoredPayments: checkout.screen('StoredPayments'),
};
