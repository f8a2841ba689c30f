import type { BundleAddon } from '@client/contract/catalog/bundleAddon';
import type { OilBundleOffer } from '@client/contract/catalog/oilBundle';
import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { Question } from '@client/contract/catalog/question';
import type { BatteryRecommendationQuestions } from '@client/contract/catalog/recommendation';
import type { ReviewMedia } from '@client/contract/catalog/review';
import type { UsedAutocompleteEntities } from '@client/contract/catalog/search';
import type { SelfServiceBuilderConfig } from '@client/contract/catalog/selfServiceBuilder';
import type {
  OrderItemWithoutDeliveryInfo,
  PickupPerson,
  VelmoraPromoCode,
} from '@client/contract/commerce/cart';
import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import type { OrderLookupParams } from '@client/contract/commerce/order';
import type { PaymentInstruction } from '@client/contract/commerce/payment';
import type { Deal } from '@client/contract/content/deal';
import type { Address } from '@client/contract/customer/address';
import type { VelmoraCombineCouponsConfig, VelmoraCoupon } from '@client/contract/customer/loyalty';
import type { VelmoraFlowType } from '@client/contract/customer/loyaltyEnums';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import type { FullVehicle, Vehicle, VehicleWithSpec } from '@client/contract/vehicles/vehicle';
import type { LoginResult } from '@client/core/identity/LoginResult';
import type { UserService } from '@client/services/customer/UserService';
import type { Observable } from 'rxjs';
import type { DashboardSection } from '../actions/dashboardSections';
import type { ProductPriceAsyncState } from '../catalog/ProductPriceAsyncState';
import type {
  RefinementPreferences,
  SearchPreferences,
  SearchResultExtraData,
} from '../catalog/searchPreferences';
import type { FirebaseCampaignData } from '../store/marketingCampaign';
import type { CheckoutErrorType } from './CheckoutErrorType';

/** The campaign data of the link that opened a screen. */
export type CampaignData = FirebaseCampaignData;

/** Where a guest is sent from a screen for registered users. The default is sign-in. */
export type AuthNavigationType = 'sign-up';

/** The vehicle that products have to fit: one from the garage, or one that a search has recognised. */
export type FitmentVehicle = Vehicle & Partial<UserVehicle>;

/** The vehicle attributes chosen so far. With an id, that garage vehicle is being edited. */
export type VehicleInProgress = Partial<Omit<FullVehicle, 'code'>>;

export type VehicleSearchParams =
  | { type: 'VIN'; vin: string }
  | { type: 'License Plate'; state: string; stateAbbreviation: string; licensePlateNumber: string };

interface VehicleWizardParams {
  /** The vehicle details found in a search term; only these are offered. */
  usedEntities?: UsedAutocompleteEntities;
  /** Passed back when the wizard ends. */
  urlSelectedOilFilters?: OilUrlFilters;
  vehicle?: VehicleInProgress;
}

/** A product that the user has put into an oil bundle, and its fulfillment method. */
export interface OilBundleItem {
  product: ProductWithOldPrice | BundleAddon;
  quantity: number;
  fulfillment: Fulfillment;
  price: ProductPriceAsyncState;
}

/** An item of a self-served bundle, which has no add-ons. */
export interface BundleItem extends Omit<OilBundleItem, 'product'> {
  product: ProductWithOldPrice;
}

/** The chosen products, a list for each step of the builder. */
export type SelfServedBundle = BundleItem[][];

/** The id is that of the link which opened the builder. */
export type SelfServedBundleConfig = SelfServiceBuilderConfig & { id: string };

export interface OilFilterOption {
  /** The text shown. */
  value: string;
  /** The value sent to the API. */
  id: string;
  /** The same as the id. */
  key: string;
  imageUrl?: string;
}

interface OilFilters<Option> {
  weights: Option[];
  brands: Option[];
  types: Option[];
}

export type OilBundleFilters = OilFilters<OilFilterOption>;

/** Filters from a link, in lower case. */
export type OilUrlFilters = OilFilters<string>;

interface OilBundleParams {
  vehicleId: string;
  selectedFilters: OilBundleFilters;
  oilBundle: OilBundleOffer;
  oilProduct: OilBundleItem;
}

export interface BatteryQuestionnaireResponse {
  zipCode: string;
  /** The chosen answer's value, by the question's name. */
  primary: Record<string, string>;
  /** What is ticked, by the question's name and the key of the box. */
  secondary: Record<string, Record<string, boolean>>;
}

/** Options for a screen that needs a store picked for its own use, without changing the user's store. */
export interface StoreDetailsOptions {
  preselectedStoreId?: string;
  setPreselectedStoreId?: (storeId: string) => Observable<unknown>;
}

export interface CheckoutErrorDetails {
  type: CheckoutErrorType;
  message?: string;
}

type Survey =
  | {
      surveyType: 'Checkout';
      additionalInformation: { orderId: string; orderTotal: number; confirmationEmail?: string };
    }
  | {
      surveyType: 'Delete Profile' | 'Feedback' | 'Bug Report';
      additionalInformation: Record<string, never>;
    };

type IdentityParams = {
  Login: { eventAction?: string; email?: string } | undefined;
  SignUp: undefined;
  PasswordReset: { email?: string } | undefined;
  PasswordResetCheckEmail: Record<string, never>;
  PasswordResetChooseMethod: { email: string; maskedPhoneNumber: string };
  PasswordResetEnterCode: {
    challengeId: string;
    loginMethod: 'message' | 'call';
    maskedPhoneNumber: string;
    email: string;
  };
  PasswordResetByCodeFillInForm: {
    email: string;
    login: () => Observable<LoginResult>;
    resetPassword: UserService['resetPasswordByCode'];
  };
  PasswordResetByEmailFillInForm: { email: string; resetKey: string };
};

type VelmoraParams = {
  VelmoraPrompt: { showSkipButton?: boolean } | undefined;
  VelmoraForm: { flowType: VelmoraFlowType; showSkipButton?: boolean };
  VelmoraVerification: { flowType: VelmoraFlowType; showSkipButton?: boolean };
  VelmoraConfirmation: { flowType: VelmoraFlowType; showSkipButton?: boolean };
  Velmora: { expandedSection?: DashboardSection } | undefined;
  VelmoraCombineBoard: { coupons: VelmoraCoupon[]; combineCouponsConfig: VelmoraCombineCouponsConfig };
  VelmoraCouponsPicker: { appliedVelmoraPromoCode?: VelmoraPromoCode } | undefined;
  VelmoraAddReceipt: undefined;
  VelmoraNotifications: undefined;
};

type VehicleParams = {
  VehicleDetails: { vehicleId: string };
  VehicleDetailsPrompt: {
    fitmentVehicle: FitmentVehicle;
    fitmentVehicleSpecLink: string;
    missingVehicleAttributes: string[];
  };
  VehicleScanVin: { oldVehicleId?: string } | undefined;
  VehicleSearchByVin: { vin?: string; oldVehicleId?: string } | undefined;
  VehicleSearchByLicensePlate: { oldVehicleId?: string } | undefined;
  VehicleSearchResult: {
    searchParams: VehicleSearchParams;
    vehicles: VehicleWithSpec[];
    oldVehicleId?: string;
  };
  VehicleWizard: (VehicleWizardParams & { withMotorcycles?: boolean }) | undefined;
  VehicleWizardEngine: VehicleWizardParams;
  VehicleWizardMake: VehicleWizardParams;
  VehicleWizardModel: VehicleWizardParams;
  VehicleWizardYear: VehicleWizardParams;
  VehicleGarage: undefined;
};

type OilBundleBuilderParams = {
  OilBundleBuilderSelectVehicle:
    | { vehicleId?: string; urlSelectedOilFilters?: OilUrlFilters; campaignData?: CampaignData }
    | undefined;
  OilBundleBuilderSelectRefinement: {
    vehicleId: string;
    selectedFilters?: OilBundleFilters;
    urlSelectedFilters?: OilUrlFilters;
  };
  OilBundleBuilderSelectOilBundle: Pick<OilBundleParams, 'vehicleId' | 'selectedFilters'>;
  OilBundleBuilderSelectFilter: OilBundleParams;
  OilBundleBuilderAddons: OilBundleParams & { filter: OilBundleItem; addons?: OilBundleItem[] };
  OilBundleBuilderReview: OilBundleParams & { filter: OilBundleItem; addons: OilBundleItem[] };
};

type BatteryRecommenderParams = {
  BatteryRecommenderSelectVehicle: { campaignData?: CampaignData; vehicleId?: string } | undefined;
  BatteryRecommenderPrimaryQuestionnaire: {
    vehicle: UserVehicle;
    questionnaire: BatteryRecommendationQuestions;
  };
  BatteryRecommenderSecondaryQuestionnaire: {
    vehicle: UserVehicle;
    questionnaire: BatteryRecommendationQuestions;
    questionnaireResponse: BatteryQuestionnaireResponse;
  };
  BatteryRecommenderResults: { vehicle: UserVehicle; questionnaireResponse: BatteryQuestionnaireResponse };
};

type AccountParams = {
  AddressBook: { eventAction?: string; authNavigationType?: AuthNavigationType } | undefined;
  /** Without an address, the form creates a new one. */
  AddressForm: { address?: Address } | undefined;
  OrderLookup: undefined;
  OrderNumberLocation: undefined;
  LastNameLocation: undefined;
  UserOrders: undefined;
  /** Pass exactly one way of identifying the order. */
  OrderDetails: {
    orderId?: string;
    orderCreationRequestId?: string;
    krypto?: string;
    isLegacyLink?: boolean;
    validationMap?: string;
    lookupParams?: OrderLookupParams;
    campaignData?: CampaignData;
  };
  CouponsAndDeals: { pageToken?: string } | undefined;
  CouponsAndDealsDetails: { deal: Deal };
  PurchaseTerms: undefined;
  CustomerService: undefined;
  CloseAccount: undefined;
  Info: undefined;
  ChangePassword: undefined;
  UserProfile: { eventAction?: string } | undefined;
  GiftCardsInfo: undefined;
  StoredPayments: { autoScanCard?: boolean; authNavigationType?: AuthNavigationType } | undefined;
  DebugDashboard: undefined;
  DebugInfo: undefined;
};

type CoreParams = {
  CoreChargeInfo: undefined;
  Refinement: {
    searchPreferences: SearchPreferences;
    refinementPreferences: RefinementPreferences;
    /** Receives the new refinements; without it, the product list opens with them. */
    onFinish?: (refinementPreferences: RefinementPreferences) => void;
    searchResultExtraData?: SearchResultExtraData;
    /** Keeps selected values that the last results no longer offer. */
    skipNonSelectableFiltersCleanup?: boolean;
  };
  Search: { initialPhrase?: string } | undefined;
  StoreDetails: {
    storeId: string;
    /** In miles, when it is known already. */
    distance?: number;
    storeDetailsOptions?: StoreDetailsOptions;
  };
  GiftCardsBalanceCheck: { cardNumber?: string } | undefined;
  RebatesAndSweepstakes: undefined;
  StoreLocator: { storeDetailsOptions?: StoreDetailsOptions } | undefined;
  Home: { campaignData?: CampaignData } | undefined;
  DynamicPage: { pageId: string; campaignData?: CampaignData };
  AdvicePage: { pagePath: string; campaignData?: CampaignData };
  SavedForLater: { authNavigationType?: AuthNavigationType };
  Scanner: undefined;
  SelfServedBundleBuilderOverviewScreen: {
    bundleConfig: SelfServedBundleConfig;
    bundle?: SelfServedBundle;
    /** The vehicle that the last step's search used; empty if it used none. */
    vehicle?: Partial<Vehicle>;
  };
  SelfServedBundleBuilderStep: {
    bundle: SelfServedBundle;
    bundleStepIndex: number;
    bundleConfig: SelfServedBundleConfig;
    vehicle?: Partial<Vehicle>;
  };
};

type ProductParams = {
  ProductDetails: {
    productId: string;
    fitmentVehicle?: FitmentVehicle;
    showFitment?: boolean;
    /** Defaults to true. */
    showFulfillment?: boolean;
    isRecommendation?: boolean;
    hideProductRecommendations?: boolean;
    hideBundleAndRecommenderBanners?: boolean;
    /** Overrides the back action. */
    goBack?: () => void;
    campaignData?: CampaignData;
  };
  ProductGallery: {
    product: Pick<ProductWithOldPrice, 'id' | 'images' | 'manufacturerName' | 'productName'>;
    assetIndex?: number;
  };
  ProductBarcodeScanner: undefined;
  ProductReviews: { productId: string };
  ReviewGallery: { media: ReviewMedia[]; assetIndex: number };
  /** `productName` starts with the manufacturer's name. */
  WriteProductReview: { productId: string; productName: string };
  QnA: { productId: string; searchTerm?: string };
  AskQuestion: { productId: string };
  AddAnswer: { productId: string; question: Question };
};

type CheckoutParams = {
  CartCheckout: undefined;
  CheckoutAddressPicker: { sddZip?: string } | undefined;
  CheckoutAddressForm: { address?: Address; sddZip?: string } | undefined;
  CheckoutGiftCardForm: {
    clearPaymentError: () => void;
    trackPaymentInfo: (paymentType: string, amount: number) => void;
    onGiftCardPaymentSuccess: (payment: PaymentInstruction, billingAddress: Address) => void;
  };
  CheckoutPickupPerson: { setPickupPerson: (person: PickupPerson | undefined) => void };
  CheckoutError: { error?: CheckoutErrorDetails };
  OrderConfirmation: {
    shouldCreateUserProfile: boolean;
    address?: Address;
    orderId: string;
    orderItems: OrderItemWithoutDeliveryInfo[];
  };
};

type ProductListParams = {
  ProductCategories: undefined;
  Products: {
    searchPreferences: SearchPreferences;
    refinementPreferences: RefinementPreferences;
    campaignData?: CampaignData;
    useNativeBack?: boolean;
  };
};

type CustomerSurveyParams = { CustomerSurvey: Survey & { url: string } };

/** The params of every screen. */
export type RouteParams = IdentityParams &
  VelmoraParams &
  VehicleParams &
  OilBundleBuilderParams &
  BatteryRecommenderParams &
  AccountParams &
  CoreParams &
  ProductParams &
  CheckoutParams &
  ProductListParams &
  CustomerSurveyParams;
