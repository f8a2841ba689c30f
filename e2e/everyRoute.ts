import assert from 'node:assert/strict';
import { sortingCriteriaOptions } from '@client/contract/catalog/productEnums';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { VelmoraFlowType } from '@client/contract/customer/loyaltyEnums';
import { EMPTY, firstValueFrom as get } from 'rxjs';
import type { RefinementPreferences } from '@/core/catalog/searchPreferences';
import { CheckoutErrorType } from '@/core/navigation/CheckoutErrorType';
import type { RouteName } from '@/core/navigation/Routes';
import type { OilBundleItem, RouteParams } from '@/core/navigation/routeParams';
import { articlePath } from '../sandbox/seed/articles';
import { batteryQuestions } from '../sandbox/seed/batteryQuestions';
import { findBuilder } from '../sandbox/seed/builders';
import { productNumbered } from '../sandbox/seed/products';
import { specLinkOf } from '../sandbox/seed/specLinks';
import { vehicleNamed } from '../sandbox/seed/vehicles';
import type { createSteps } from './preparation';

type Steps = ReturnType<typeof createSteps>;
type Records = Awaited<ReturnType<typeof loadRecords>>;

/** Who opens a route: a guest, or one of the seeded users. */
export const visitors = ['guest', 'nonmember', 'vip'] as const;
type Visitor = (typeof visitors)[number];

type Visit<Name extends RouteName> = {
  /** A text, label or test id that shows once the screen has loaded. */
  shows: string | RegExp;
  /** Defaults to "vip", the only visitor whose route params can use the loaded records. */
  by?: Visitor;
} & (undefined extends RouteParams[Name]
  ? { params?: (records: Records) => RouteParams[Name] }
  : { params: (records: Records) => RouteParams[Name] });

const email = 'vip@example.com';
const maskedPhoneNumber = '***-***-0142';
const productId = productNumbered('PTC1').id;
const accord = vehicleNamed('2014 Honda Accord 2.4L');
const join = () => ({ flowType: VelmoraFlowType.JOIN });
const ignore = () => {};

const refinementPreferences: RefinementPreferences = {
  facetFilters: [],
  promotedFacetFilters: [],
  activeFacetFilters: [],
  activeCategoryFilters: [],
  autoCorrectResults: { spellingSuggestion: true, vehicleSwitching: true, fitmentFilter: true },
  productSortingCriteria: sortingCriteriaOptions[0],
};
const search = () => ({ searchPreferences: { searchPhrase: 'brake pads' }, refinementPreferences });

const selectedFilters = { weights: [], brands: [], types: [] };
const bundleConfig = { ...(findBuilder('brakes') ?? assert.fail()), id: 'brakes' };
const questionnaireResponse = {
  zipCode: '43215',
  primary: Object.fromEntries(
    batteryQuestions.primary.map(({ name, answers }) => [name, first(answers).value]),
  ),
  secondary: { features: { startStop: true } },
};

/** How to open each route, for the browser's journey and the phones'. A new route doesn't compile until it is here. */
const visits: { [Name in RouteName]: Visit<Name> } = {
  Home: { shows: 'Search Orvane Auto Parts' },

  Login: { by: 'guest', shows: 'Forgot Password?' },
  SignUp: { by: 'guest', shows: 'Enter Your First Name' },
  PasswordReset: { by: 'guest', shows: 'Reset by Text or Call' },
  PasswordResetCheckEmail: { by: 'guest', params: () => ({}), shows: 'Check Your Email' },
  PasswordResetChooseMethod: {
    by: 'guest',
    params: () => ({ email, maskedPhoneNumber }),
    shows: 'Phone Number Validation',
  },
  PasswordResetEnterCode: {
    by: 'guest',
    params: () => ({ email, maskedPhoneNumber, challengeId: '1', loginMethod: 'message' }),
    shows: 'Enter Your Code',
  },
  PasswordResetByCodeFillInForm: {
    by: 'guest',
    params: () => ({ email, login: () => EMPTY, resetPassword: () => EMPTY }),
    shows: 'Create a New Password',
  },
  PasswordResetByEmailFillInForm: {
    by: 'guest',
    params: () => ({ email, resetKey: Buffer.from(email).toString('base64url') }),
    shows: 'Create a New Password',
  },

  VelmoraPrompt: { by: 'nonmember', shows: 'I would like to join' },
  VelmoraForm: { by: 'nonmember', params: join, shows: 'Join Now' },
  VelmoraVerification: { by: 'nonmember', params: join, shows: 'Enter Your Code' },
  VelmoraConfirmation: { params: join, shows: 'Welcome to Velmora' },
  Velmora: { shows: /to reach ELITE/ },
  VelmoraCombineBoard: {
    params: ({ coupons, combineCouponsConfig }) => ({ coupons, combineCouponsConfig }),
    shows: '$10 Velmo Bucks',
  },
  VelmoraCouponsPicker: { shows: /^\$10\.00 Exp/ },
  VelmoraAddReceipt: { shows: 'Where did you purchase?' },
  VelmoraNotifications: { shows: 'Send me text notifications' },

  VehicleGarage: { shows: '2009 Subaru Outback' },
  VehicleDetails: { params: () => ({ vehicleId: accord.id }), shows: 'Clear Submodel' },
  VehicleDetailsPrompt: {
    params: () => ({
      fitmentVehicle: accord,
      fitmentVehicleSpecLink: specLinkOf(accord.id) ?? assert.fail(),
      missingVehicleAttributes: ['submodel'],
    }),
    shows: 'Select Submodel',
  },
  VehicleScanVin: { shows: 'Enter VIN Manually' },
  VehicleSearchByVin: { shows: 'Enter your VIN' },
  VehicleSearchByLicensePlate: { shows: 'Enter License Plate' },
  VehicleSearchResult: {
    params: ({ vin, vehiclesOfVin }) => ({ searchParams: { type: 'VIN', vin }, vehicles: vehiclesOfVin }),
    shows: '2014 Chevrolet Silverado 1500',
  },
  VehicleWizard: { shows: 'Heavy Truck' },
  VehicleWizardYear: { params: () => ({ vehicle: { type: accord.type } }), shows: '2020' },
  VehicleWizardMake: {
    params: () => ({ vehicle: { type: accord.type, year: accord.year } }),
    shows: 'Acura',
  },
  VehicleWizardModel: {
    params: () => ({ vehicle: { type: accord.type, year: accord.year, make: accord.make } }),
    shows: 'Civic',
  },
  VehicleWizardEngine: {
    params: () => ({ vehicle: { ...accord, id: undefined, engine: undefined } }),
    shows: /^3\.5L/,
  },

  OilBundleBuilderSelectVehicle: { shows: '2009 Subaru Outback' },
  OilBundleBuilderSelectRefinement: { params: () => ({ vehicleId: accord.id }), shows: '5W30' },
  OilBundleBuilderSelectOilBundle: {
    params: () => ({ vehicleId: accord.id, selectedFilters }),
    shows: 'Full Synthetic Oil',
  },
  OilBundleBuilderSelectFilter: { params: ({ oil }) => oil, shows: 'Corvald Oil Filter' },
  OilBundleBuilderAddons: { params: ({ oil, filter }) => ({ ...oil, filter }), shows: /Glass Cleaner/ },
  OilBundleBuilderReview: {
    params: ({ oil, filter }) => ({ ...oil, filter, addons: [] }),
    shows: 'Bundle Total',
  },

  BatteryRecommenderSelectVehicle: { shows: '2009 Subaru Outback' },
  BatteryRecommenderPrimaryQuestionnaire: {
    params: ({ vehicle }) => ({ vehicle, questionnaire: batteryQuestions }),
    shows: '0-20 minutes',
  },
  BatteryRecommenderSecondaryQuestionnaire: {
    params: ({ vehicle }) => ({ vehicle, questionnaire: batteryQuestions, questionnaireResponse }),
    shows: 'Start-stop',
  },
  BatteryRecommenderResults: {
    params: ({ vehicle }) => ({ vehicle, questionnaireResponse }),
    shows: 'Your Top Recommendation',
  },

  SelfServedBundleBuilderOverviewScreen: {
    params: () => ({ bundleConfig, vehicle: accord }),
    shows: 'Front Brake Rotors',
  },
  SelfServedBundleBuilderStep: {
    params: () => ({
      bundleConfig,
      bundle: bundleConfig.steps.map(() => []),
      bundleStepIndex: 0,
      vehicle: accord,
    }),
    shows: /^\d+ Results/,
  },

  UserProfile: { shows: 'Delete Your Account' },
  ChangePassword: { shows: 'Enter Your Current Password' },
  CloseAccount: { shows: /^Please contact Customer Care/ },
  AddressBook: { shows: '418 Northwest 6th Street' },
  AddressForm: { params: ({ address }) => ({ address }), shows: 'Edit Address' },
  StoredPayments: { shows: 'Everyday card' },
  UserOrders: { shows: 'Order No: 111026614' },
  OrderDetails: { params: () => ({ orderId: '111026613' }), shows: 'Delivery Details' },
  OrderLookup: { by: 'guest', shows: 'Order Information' },
  OrderNumberLocation: { by: 'guest', shows: 'Order Number Location' },
  LastNameLocation: { by: 'guest', shows: 'Last Name Location' },
  CustomerSurvey: {
    params: () => ({
      surveyType: 'Feedback',
      additionalInformation: {},
      url: 'https://survey.orv-shop.example/feedback',
    }),
    shows: 'Feedback on App',
  },

  CouponsAndDeals: { shows: 'STOP20' },
  CouponsAndDealsDetails: { params: ({ deal }) => ({ deal }), shows: 'Detailed Terms and Conditions' },
  RebatesAndSweepstakes: { shows: 'Win a weekend at the track' },
  GiftCardsInfo: { shows: 'Gift Card Information' },
  GiftCardsBalanceCheck: { shows: 'Total Remaining Balance' },
  DynamicPage: { params: () => ({ pageId: 'WEB_O_SAMPLES' }), shows: 'Comparison table' },
  AdvicePage: {
    params: () => ({ pagePath: articlePath({ slug: 'how-to-change-your-oil' }) }),
    shows: 'article',
  },
  PurchaseTerms: { shows: 'What they leave out' },
  CustomerService: { shows: 'Help Desk' },
  CoreChargeInfo: { shows: 'What is a Core Charge?' },
  Info: { shows: 'Privacy Policy' },
  DebugDashboard: { shows: 'Identity Management' },
  DebugInfo: { shows: 'Build Information' },

  StoreLocator: { shows: 'Store Card 1' },
  StoreDetails: { params: () => ({ storeId: '1202' }), shows: 'Store Hours' },

  Search: { shows: 'Choose Batteries' },
  Scanner: { shows: 'Scanner' },
  ProductBarcodeScanner: { shows: 'Scan a Product' },
  ProductCategories: { shows: 'Starting & Charging' },
  Products: { params: search, shows: /^\d+ Results/ },
  Refinement: { params: search, shows: 'Sort By' },
  ProductDetails: { params: () => ({ productId }), shows: 'Part #PTC1' },
  ProductGallery: { params: ({ product }) => ({ product }), shows: 'Image 1' },
  ProductReviews: { params: () => ({ productId }), shows: 'All 1088 Reviews' },
  ReviewGallery: { params: ({ media }) => ({ media, assetIndex: 0 }), shows: 'Image 1' },
  WriteProductReview: {
    params: ({ product }) => ({
      productId,
      productName: `${product.manufacturerName} ${product.productName}`,
    }),
    shows: 'Review Headline',
  },
  QnA: { params: () => ({ productId }), shows: 'How long does it last?' },
  AskQuestion: { params: () => ({ productId }), shows: 'The Service' },
  AddAnswer: { params: ({ question }) => ({ productId, question }), shows: 'How long does it last?' },

  CartCheckout: { shows: 'Part #QB22' },
  SavedForLater: { params: () => ({}), shows: 'No Saved for Later Items' },
  CheckoutAddressPicker: { shows: '418 Northwest 6th Street' },
  CheckoutAddressForm: { shows: 'Enter New Address' },
  CheckoutGiftCardForm: {
    params: () => ({ clearPaymentError: ignore, trackPaymentInfo: ignore, onGiftCardPaymentSuccess: ignore }),
    shows: 'Apply Gift Card',
  },
  CheckoutPickupPerson: { params: () => ({ setPickupPerson: ignore }), shows: /^Pickup Person MUST/ },
  CheckoutError: {
    params: () => ({ error: { type: CheckoutErrorType.CartChangeError } }),
    shows: 'Go to Order',
  },
  OrderConfirmation: {
    params: ({ orderItems, address }) => ({
      orderId: '111026613',
      orderItems,
      address,
      shouldCreateUserProfile: false,
    }),
    shows: 'Order #111026613',
  },
};

/** The routes without params. Whoever opens one may be asked to sign in first. */
export const plainRoutes = Object.entries(visits)
  .filter(([, { params }]) => !params)
  .map(([name]) => ({ name: name as RouteName }));

/** Gives a visitor a store, a vehicle and a cart, and returns the routes that they open. */
export async function prepareVisits(shopper: Steps, visitor: Visitor) {
  if (visitor !== 'guest') await shopper.isSignedIn(visitor);
  await shopper.hasStore();
  await shopper.hasVehicle();
  await shopper.hasInCart('QB22', { pickupAt: '1201' });

  const records = visitor === 'vip' ? await loadRecords(shopper) : undefined;
  return Object.entries(visits)
    .filter(([, { by = 'vip' }]) => by === visitor)
    .map(([name, { params, shows }]) => ({
      name: name as RouteName,
      params: params?.(records as Records),
      shows,
    }));
}

/** Loads the records that screens pass to each other as params. */
async function loadRecords({ api }: Steps) {
  const vin = '1GCVKREC3EZ215530';
  const getProduct = async (id: string) =>
    first(await get(api.product.getProductsByIds({ productIds: [id] })));
  const toBundleItem = async ({ id }: { id: string }): Promise<OilBundleItem> => ({
    product: await getProduct(id),
    quantity: 1,
    fulfillment: { mode: FulfillmentMode.StorePickup, options: { storeId: '1201' } },
    price: { id, loading: false, item: first((await get(api.productPricing.getPrices([id]))).prices) },
  });

  const oilBundle = first(await get(api.oilBundleBuilder.getOilBundles({ withViscosities: true })));
  const oilProduct = await toBundleItem({ id: first(oilBundle.viscosities).oilProductId });
  const fittedFilters = await get(
    api.oilBundleBuilder.getMultipleFittedOilFilters({
      filterIds: oilBundle.filterIdentifiers,
      vehicle: accord,
    }),
  );
  const { reviews } = await get(
    api.product.reviews.getReviews({ productId, imageOnly: true, offset: 0, pageSize: 5 }),
  );
  const { vehicles } = await get(api.garage.getGarage());

  return {
    vin,
    vehiclesOfVin: (await get(api.vehicle.getVehiclesByVIN(vin))).vehicles,
    vehicle: first(vehicles.filter(({ id }) => id === accord.id)),
    product: await getProduct(productId),
    media: reviews.flatMap(({ media }) => media ?? []),
    question: first(
      (await get(api.product.questions.getQuestions({ productId, offset: 0, pageSize: 1 }))).questions,
    ),
    deal: first((await get(api.deal.getDeals({}))).deals),
    address: first(await get(api.address.fetchAddresses())),
    orderItems: (await get(api.cart.getLightCart())).orderItems,
    coupons: await get(api.velmora.getCoupons()),
    combineCouponsConfig: await get(api.velmora.getCombineCouponsConfig()),
    oil: { vehicleId: accord.id, selectedFilters, oilBundle, oilProduct },
    filter: await toBundleItem(first(fittedFilters)),
  };
}

function first<Item>(items: readonly Item[] | undefined): Item {
  return items?.[0] ?? assert.fail('The sandbox has no such record');
}
