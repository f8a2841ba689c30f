export {
  NotBuiltYet as OrderLookup,
  NotBuiltYet as OrderNumberLocation,
  NotBuiltYet as LastNameLocation,
  NotBuiltYet as UserOrders,
  NotBuiltYet as OrderDetails,
  NotBuiltYet as OrderConfirmationContainer,
  NotBuiltYet as CustomerSurveyContainer,
} from '@/ui/screen/NotBuiltYet';
