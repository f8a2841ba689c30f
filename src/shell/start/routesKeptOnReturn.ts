import { IdentityRoutes, type RouteName } from '@/core/navigation/Routes';
import {
  BatteryRecommenderRouteNames,
  OilBundleBuilderSequenceRouteNames,
  SelfServedBundleBuilderSequenceRouteNames,
  vehicleSearchByLicensePlateSequence,
  vehicleSearchByVinSequence,
  vehicleWizardSequence,
} from '@/core/navigation/routeSequences';

/**
 * The screens that hold what the shopper has typed or chosen. When the app comes back with new prices they are neither
 * replaced nor covered; those that show prices reload them with `usePriceChanges`.
 */
export const routesKeptOnReturn: ReadonlySet<string> = new Set<RouteName>([
  // Account
  ...(Object.keys(IdentityRoutes) as RouteName[]),
  'AddressForm',
  'ChangePassword',
  'CloseAccount',
  'GiftCardsBalanceCheck',
  'OrderLookup',
  'StoredPayments',
  'UserProfile',
  // Loyalty
  'VelmoraPrompt',
  'VelmoraForm',
  'VelmoraVerification',
  'VelmoraConfirmation',
  'VelmoraCombineBoard',
  'VelmoraCouponsPicker',
  'VelmoraAddReceipt',
  'VelmoraNotifications',
  // Vehicles
  ...vehicleWizardSequence,
  ...vehicleSearchByVinSequence,
  ...vehicleSearchByLicensePlateSequence,
  'VehicleDetails',
  'VehicleDetailsPrompt',
  // Searches
  'Search',
  'Refinement',
  'StoreLocator',
  'QnA',
  // Feedback
  'WriteProductReview',
  'AskQuestion',
  'AddAnswer',
  'CustomerSurvey',
  // Builders
  ...OilBundleBuilderSequenceRouteNames,
  ...BatteryRecommenderRouteNames,
  ...SelfServedBundleBuilderSequenceRouteNames,
  // Checkout
  'CartCheckout',
  'CheckoutAddressPicker',
  'CheckoutAddressForm',
  'CheckoutGiftCardForm',
  'CheckoutPickupPerson',
  'OrderConfirmation', // has a sign-up form, and would report the purchase twice
]);
