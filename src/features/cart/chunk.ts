export {
  NotBuiltYet as CartCheckout,
  NotBuiltYet as CheckoutError,
  NotBuiltYet as SavedForLater,
} from '@/ui/screen/NotBuiltYet';
