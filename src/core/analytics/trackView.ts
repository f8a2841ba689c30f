import type { ProductPrice } from '@client/contract/catalog/price';
import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { DealsResponse } from '@client/contract/content/deal';
import { firebaseAnalytics } from '@/platform/vendors/firebaseAnalytics';
import { tealium } from '@/platform/vendors/tealium';
import { logger } from '../api/logger';
import { LaunchDarklyService } from '../flags/LaunchDarklyService';
import { Routes } from '../navigation/Routes';
import type { CampaignData } from '../navigation/routeParams';
import { CampaignDataService } from './CampaignDataService';
import { withCommonData } from './commonData';
import { isFirebaseDataCollectionEnabled, logEvent, sendOnceGathered } from './eventLog';
import type { TrackedProduct } from './productEvents';
import { EnhancedEcommerceAction } from './trackingNames';

interface ProductDetailsView {
  product: TrackedProduct;
  price?: ProductPrice;
}

interface ProductsView {
  /** In the order of the list. */
  products: { product: ProductWithOldPrice; price?: ProductPrice }[];
  searchType: 'Category' | 'Search';
}

/** The extra data in the view events of complex screens. */
interface Payloads {
  ProductDetails: ProductDetailsView | undefined;
  Products: ProductsView;
  CouponsAndDeals: DealsResponse;
  VelmoraCouponsAndDeals: DealsResponse;
}

/** A screen view, identified by route name or, for managed content, by page id. */
export type ScreenView<Screen extends string = string> = {
  screen: Screen;
  /** From the link that opened the screen. */
  campaignData?: CampaignData;
} & (Screen extends keyof Payloads
  ? {
      /** Called when the view is sent. */
      payload: () => Payloads[Screen];
    }
  : { payload?: undefined });

const complexViews: {
  [Screen in keyof Payloads]: (data: Payloads[Screen], campaign?: CampaignData) => void;
} = {
  ProductDetails: trackProductDetailsView,
  Products: trackProductsView,
  CouponsAndDeals: trackCouponsAndDeals,
  VelmoraCouponsAndDeals: trackCouponsAndDeals,
};

const complex = Object.keys(complexViews);
const special = [
  'BatteryRecommenderSelectVehicle',
  'Home',
  'OilBundleBuilderSelectVehicle',
  'OrderDetails',
  'AdvicePage',
  'DynamicPage',
];

/**
 * The shell reports simple screens. Special screens report themselves to include campaign data; complex ones
 * also include their content. Anything not listed, such as a managed page's id, is special.
 */
const trackViewEventKinds = {
  complex,
  special,
  simple: ['ForcedUpdate', 'RemoteMaintenance', 'ServiceMaintenance', ...Object.keys(Routes)].filter(
    (name) => !complex.includes(name) && !special.includes(name),
  ),
};

export const isSimpleTrackViewEventScreenName = (screen: string): boolean =>
  trackViewEventKinds.simple.includes(screen);

export function trackView<Screen extends string>({
  screen,
  payload,
  campaignData,
}: ScreenView<Screen>): void {
  const track = complexViews[screen as keyof Payloads];
  if (payload) track(payload() as never, campaignData);
  else sendTrackViewEvent(screen, undefined, campaignData);
}

let hasTrackedLDFlagOnStartUp = false;

/** The first view after launch also sends Firebase the feature flag under evaluation. */
function sendTrackViewEvent(name: string, viewData?: object, campaignData?: CampaignData): void {
  if (hasTrackedLDFlagOnStartUp) {
    send();
    return;
  }
  hasTrackedLDFlagOnStartUp = true;
  sendOnceGathered(getLDFlagData(), send, (error) =>
    logger.error(`Could not track the view of ${name}`, error),
  );

  function send(flagData?: object) {
    sendViewToFirebase(name, flagData);
    withCommonData((common) => {
      tealium.trackView(name, { ...common, ...campaignData, ...viewData });
      logEvent(name, {}, 'screen');
    });
  }
}

async function getLDFlagData(): Promise<{ LaunchDarklyFlag: string } | undefined> {
  const text = await LaunchDarklyService.getFlagStringForTrackingIfAny();
  return text ? { LaunchDarklyFlag: text } : undefined;
}

/** The campaign that opened the app is reported only once. */
function sendViewToFirebase(name: string, flagData?: object): void {
  if (!isFirebaseDataCollectionEnabled()) return;
  const campaign = CampaignDataService.getFirebaseCampaignData();
  if (campaign) CampaignDataService.clearFirebaseCampaignData();
  firebaseAnalytics.logScreenView({ screen_class: name, screen_name: name, ...campaign, ...flagData });
}

function trackProductDetailsView(view: ProductDetailsView | undefined, campaignData?: CampaignData): void {
  const listOf = (value: string | number | undefined) => (value === undefined ? [] : [value]);
  const viewData = {
    product_id: listOf(view?.product.id),
    product_name: listOf(view?.product.productName),
    product_brand: listOf(view?.product.manufacturerName),
    product_category: listOf(view?.product.category),
    product_price: listOf(view?.price?.unitPrice),
    regular_price: listOf(view?.price?.regularRetail),
    core_charge: listOf(view?.price?.corePrice),
    enh_action: EnhancedEcommerceAction.DETAIL,
  };
  sendTrackViewEvent('ProductDetails', viewData, campaignData);
}

function trackProductsView({ products, searchType }: ProductsView, campaignData?: CampaignData): void {
  const list = products.map(({ product }) => product);
  const prices = products.map(({ price }) => price);
  const viewData = {
    product_name: list.map(({ productName }) => productName),
    product_id: list.map(({ id }) => id),
    product_price: prices.map((price) => price?.unitPrice),
    product_brand: list.map(({ manufacturerName }) => manufacturerName),
    product_position: list.map((_, index) => index),
    part_number: list.map(({ partNumber }) => partNumber),
    category: list.map(({ category }) => category),
    regular_price: prices.map((price) => price?.regularRetail),
    core_charge: prices.map((price) => price?.corePrice ?? 0),
    on_sale: prices.map((price) => !!price && price.unitPrice < price.regularRetail),
    description: list.map(({ description }) => description),
    specifications: list.map(({ specifications }) => specifications),
    average_rating: list.map(({ reviewAverageScore }) => reviewAverageScore),
    // The analytics services expect this spelling.
    waranty_details: list.map(({ warrantyDetails }) => warrantyDetails),
    reviews_count: list.map(({ reviewsCount }) => reviewsCount),
    fitment_application_descriptions: list.map((product) => product.fitmentApplicationDescriptions),
    fitment_status: list.map(({ fitmentStatus }) => fitmentStatus),
    shippable: list.map(({ shippable }) => shippable),
    factory_direct_order: list.map(({ factoryDirectOrder }) => factoryDirectOrder),
    product_list: searchType,
    store_pickable: list.map(({ storePickable }) => storePickable),
    is_fitted: list.map(({ isFitted }) => isFitted),
    excluded_from_promotions: list.map(({ excludedFromPromotions }) => excludedFromPromotions),
    enh_action: EnhancedEcommerceAction.LIST,
  };
  sendTrackViewEvent('Products', viewData, campaignData);
}

function trackCouponsAndDeals(page: DealsResponse, campaignData?: CampaignData): void {
  sendTrackViewEvent('CouponsAndDeals', page, campaignData);
}
