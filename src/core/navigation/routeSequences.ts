import { BatteryRecommenderRoutes, OilBundleBuilderRoutes, type RouteName } from './Routes';

// The screens of each flow, in order, so that leaving it can return to the screen it was entered from.

export const passwordResetSequence: readonly RouteName[] = [
  'PasswordReset',
  'PasswordResetChooseMethod',
  'PasswordResetEnterCode',
  'PasswordResetByCodeFillInForm',
  'PasswordResetByEmailFillInForm',
];

export const vehicleWizardSequence: readonly RouteName[] = [
  'VehicleWizard',
  'VehicleWizardYear',
  'VehicleWizardMake',
  'VehicleWizardModel',
  'VehicleWizardEngine',
];

export const vehicleSearchByVinSequence: readonly RouteName[] = [
  'VehicleWizard',
  'VehicleScanVin',
  'VehicleSearchByVin',
  'VehicleSearchResult',
];

export const vehicleSearchByLicensePlateSequence: readonly RouteName[] = [
  'VehicleWizard',
  'VehicleSearchByLicensePlate',
  'VehicleSearchResult',
];

// The screens that belong together, in any order, so that going back can skip them.

export const identityRouteNames: readonly RouteName[] = ['Login', 'SignUp'];

export const checkoutAddressRouteNames: readonly RouteName[] = [
  'CheckoutAddressPicker',
  'CheckoutAddressForm',
];

export const velmoraRoutesToIgnoreAfterSignIn: readonly RouteName[] = [
  'VelmoraCombineBoard',
  'VelmoraConfirmation',
  'VelmoraForm',
  'VelmoraPrompt',
  'VelmoraVerification',
  'VelmoraAddReceipt',
  'VelmoraNotifications',
];

export const velmoraRouteNames: readonly RouteName[] = [
  ...velmoraRoutesToIgnoreAfterSignIn,
  'Velmora',
  'VelmoraCouponsPicker',
];

/** These open the join prompt for a user without a loyalty number. */
export const membersOnlyRouteNames: readonly RouteName[] = [
  'Velmora',
  'VelmoraCombineBoard',
  'VelmoraCouponsPicker',
  'VelmoraAddReceipt',
  'VelmoraNotifications',
];

/** Screens for registered users only. */
export const identityProtectedRouteNames: readonly RouteName[] = [
  'UserProfile',
  'UserOrders',
  'AddressBook',
  'AddressForm',
  'CloseAccount',
  'StoredPayments',
  'SavedForLater',
  ...velmoraRouteNames,
];

export const OilBundleBuilderSequenceRouteNames = Object.keys(OilBundleBuilderRoutes) as readonly RouteName[];

export const BatteryRecommenderRouteNames = Object.keys(BatteryRecommenderRoutes) as readonly RouteName[];

export const SelfServedBundleBuilderSequenceRouteNames: readonly RouteName[] = [
  'SelfServedBundleBuilderOverviewScreen',
  'SelfServedBundleBuilderStep',
];
