import type { RouteParams } from './routeParams';

export type RouteName = keyof RouteParams;

/** A screen with its params, or just its name if it needs none. */
export type RouteTarget = {
  [Name in RouteName]: undefined extends RouteParams[Name]
    ? Name | { name: Name; params?: RouteParams[Name] }
    : { name: Name; params: RouteParams[Name] };
}[RouteName];

type Arguments<Params> = undefined extends Params ? [params?: Params] : [params: Params];

type RouteWithoutParams = {
  [Name in RouteName]: RouteParams[Name] extends undefined ? Name : never;
}[RouteName];

const withParams =
  <Name extends RouteName>(name: Name) =>
  (...[params]: Arguments<RouteParams[Name]>) => ({ name, params: params as RouteParams[Name] });

const nameOnly =
  <Name extends RouteWithoutParams>(name: Name) =>
  () =>
    name;

/** Each entry creates the target for the route of the same name. */
type RouteTable = { [Name in RouteName]?: (...args: never) => Name | { name: Name } };

const IdentityRoutes = {
  Login: withParams('Login'),
  SignUp: nameOnly('SignUp'),
  PasswordReset: withParams('PasswordReset'),
  PasswordResetCheckEmail: () => withParams('PasswordResetCheckEmail')({}),
  PasswordResetChooseMethod: withParams('PasswordResetChooseMethod'),
  PasswordResetEnterCode: withParams('PasswordResetEnterCode'),
  PasswordResetByCodeFillInForm: withParams('PasswordResetByCodeFillInForm'),
  PasswordResetByEmailFillInForm: withParams('PasswordResetByEmailFillInForm'),
} satisfies RouteTable;

const VelmoraRoutes = {
  VelmoraPrompt: withParams('VelmoraPrompt'),
  VelmoraForm: withParams('VelmoraForm'),
  VelmoraVerification: withParams('VelmoraVerification'),
  VelmoraConfirmation: withParams('VelmoraConfirmation'),
  Velmora: withParams('Velmora'),
  VelmoraCombineBoard: withParams('VelmoraCombineBoard'),
  VelmoraCouponsPicker: withParams('VelmoraCouponsPicker'),
  VelmoraAddReceipt: nameOnly('VelmoraAddReceipt'),
  VelmoraNotifications: nameOnly('VelmoraNotifications'),
} satisfies RouteTable;

const VehicleRoutes = {
  VehicleDetails: withParams('VehicleDetails'),
  VehicleDetailsPrompt: withParams('VehicleDetailsPrompt'),
  VehicleScanVin: withParams('VehicleScanVin'),
  VehicleSearchByVin: withParams('VehicleSearchByVin'),
  VehicleSearchByLicensePlate: withParams('VehicleSearchByLicensePlate'),
  VehicleSearchResult: withParams('VehicleSearchResult'),
  VehicleWizard: withParams('VehicleWizard'),
  VehicleWizardEngine: withParams('VehicleWizardEngine'),
  VehicleWizardMake: withParams('VehicleWizardMake'),
  VehicleWizardModel: withParams('VehicleWizardModel'),
  VehicleWizardYear: withParams('VehicleWizardYear'),
  VehicleGarage: nameOnly('VehicleGarage'),
} satisfies RouteTable;

export const OilBundleBuilderRoutes = {
  OilBundleBuilderSelectVehicle: withParams('OilBundleBuilderSelectVehicle'),
  OilBundleBuilderSelectRefinement: withParams('OilBundleBuilderSelectRefinement'),
  OilBundleBuilderSelectOilBundle: withParams('OilBundleBuilderSelectOilBundle'),
  OilBundleBuilderSelectFilter: withParams('OilBundleBuilderSelectFilter'),
  OilBundleBuilderAddons: withParams('OilBundleBuilderAddons'),
  OilBundleBuilderReview: withParams('OilBundleBuilderReview'),
} satisfies RouteTable;

export const BatteryRecommenderRoutes = {
  BatteryRecommenderSelectVehicle: withParams('BatteryRecommenderSelectVehicle'),
  BatteryRecommenderPrimaryQuestionnaire: withParams('BatteryRecommenderPrimaryQuestionnaire'),
  BatteryRecommenderSecondaryQuestionnaire: withParams('BatteryRecommenderSecondaryQuestionnaire'),
  BatteryRecommenderResults: withParams('BatteryRecommenderResults'),
} satisfies RouteTable;

const AccountRoutes = {
  AddressBook: withParams('AddressBook'),
  AddressForm: withParams('AddressForm'),
  OrderLookup: nameOnly('OrderLookup'),
  OrderNumberLocation: nameOnly('OrderNumberLocation'),
  LastNameLocation: nameOnly('LastNameLocation'),
  UserOrders: nameOnly('UserOrders'),
  OrderDetails: withParams('OrderDetails'),
  CouponsAndDeals: withParams('CouponsAndDeals'),
  CouponsAndDealsDetails: withParams('CouponsAndDealsDetails'),
  PurchaseTerms: nameOnly('PurchaseTerms'),
  CustomerService: nameOnly('CustomerService'),
  CloseAccount: nameOnly('CloseAccount'),
  Info: nameOnly('Info'),
  ChangePassword: nameOnly('ChangePassword'),
  UserProfile: withParams('UserProfile'),
  GiftCardsInfo: nameOnly('GiftCardsInfo'),
  StoredPayments: withParams('StoredPayments'),
  DebugDashboard: nameOnly('DebugDashboard'),
  DebugInfo: nameOnly('DebugInfo'),
} satisfies RouteTable;

const CoreRoutes = {
  CoreChargeInfo: nameOnly('CoreChargeInfo'),
  Refinement: withParams('Refinement'),
  Search: withParams('Search'),
  StoreDetails: withParams('StoreDetails'),
  GiftCardsBalanceCheck: withParams('GiftCardsBalanceCheck'),
  RebatesAndSweepstakes: nameOnly('RebatesAndSweepstakes'),
  StoreLocator: withParams('StoreLocator'),
  Home: withParams('Home'),
  DynamicPage: withParams('DynamicPage'),
  AdvicePage: withParams('AdvicePage'),
  SavedForLater: (params: RouteParams['SavedForLater'] = {}) => withParams('SavedForLater')(params),
  Scanner: nameOnly('Scanner'),
  SelfServedBundleBuilderOverviewScreen: withParams('SelfServedBundleBuilderOverviewScreen'),
  SelfServedBundleBuilderStep: withParams('SelfServedBundleBuilderStep'),
} satisfies RouteTable;

const ProductRoutes = {
  ProductDetails: withParams('ProductDetails'),
  ProductGallery: withParams('ProductGallery'),
  ProductBarcodeScanner: nameOnly('ProductBarcodeScanner'),
  ProductReviews: withParams('ProductReviews'),
  ReviewGallery: withParams('ReviewGallery'),
  WriteProductReview: withParams('WriteProductReview'),
  QnA: withParams('QnA'),
  AskQuestion: withParams('AskQuestion'),
  AddAnswer: withParams('AddAnswer'),
} satisfies RouteTable;

const CheckoutRoutes = {
  CartCheckout: nameOnly('CartCheckout'),
  CheckoutAddressPicker: withParams('CheckoutAddressPicker'),
  CheckoutAddressForm: withParams('CheckoutAddressForm'),
  CheckoutGiftCardForm: withParams('CheckoutGiftCardForm'),
  CheckoutPickupPerson: withParams('CheckoutPickupPerson'),
  CheckoutError: withParams('CheckoutError'),
  OrderConfirmation: withParams('OrderConfirmation'),
} satisfies RouteTable;

const ProductListRoutes = {
  ProductCategories: nameOnly('ProductCategories'),
  Products: withParams('Products'),
} satisfies RouteTable;

const CustomerSurveyRoutes = {
  CustomerSurvey: withParams('CustomerSurvey'),
} satisfies RouteTable;

/** All screens. `NavigationService.navigate(Routes.StoreDetails({ storeId }))` opens one. */
export const Routes = {
  ...IdentityRoutes,
  ...VelmoraRoutes,
  ...VehicleRoutes,
  ...OilBundleBuilderRoutes,
  ...BatteryRecommenderRoutes,
  ...AccountRoutes,
  ...CoreRoutes,
  ...ProductRoutes,
  ...CheckoutRoutes,
  ...ProductListRoutes,
  ...CustomerSurveyRoutes,
} satisfies Required<RouteTable>;
