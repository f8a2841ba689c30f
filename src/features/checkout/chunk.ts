export {
  NotBuiltYet as CheckoutAddressPicker,
  NotBuiltYet as CheckoutAddressForm,
  NotBuiltYet as CheckoutGiftCardForm,
  NotBuiltYet as CheckoutPickupPersonForm,
  NotBuiltYet as GiftCardsBalanceCheck,
  NotBuiltYet as GiftCardsInfo,
  NotBuiltYet as StoredPayments,
} from '@/ui/screen/NotBuiltYet';
