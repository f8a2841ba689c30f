import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { VelmoraFlowType } from '@client/contract/customer/loyaltyEnums';
import { fakeVehicle } from '@test/fakes';
import { expectLogged } from '@test/log';
import { tealium } from '@/platform/vendors/tealium';
import { AnalyticsService } from './AnalyticsService';
import { getReport, startAnalytics } from './analyticsFixture';
import { KochavaService } from './KochavaService';
import { brakePads, cartLine, order, orderPrice } from './samplesFixture';

beforeEach(startAnalytics);

const listed = { productId: '1', productName: 'Pads', productBrand: 'Pro', productPrice: 9 };
const list = { listName: 'Search', listId: 'plp' };
const promotion = {
  promoCode: 'P1',
  promoName: 'Save',
  creativeName: 'Card',
  creativeSlot: 'Top',
  locationId: 'Cart',
};
const vehicle = fakeVehicle();
const price = { id: '1', loading: false };
const cart = { orderItems: [cartLine], categoryPathsNames: {}, orderPrice, promoCodes: [] };
const added = { productId: '1', quantity: 1, fulfillment: { mode: FulfillmentMode.HomeShipping } } as const;

type Operation = keyof typeof AnalyticsService;

/** Each operation, its arguments, and the services it calls, in order (F, T, K, W; L is the app's log). */
const cases: { [Name in Operation]?: [Parameters<(typeof AnalyticsService)[Name]>, string] } = {
  trackGAEvent: [[{ category: 'a', action: 'b', label: 'c' }], 'F GAEvent, T GA Event, L GA Event'],
  trackCustomEvent: [[{ eventName: 'toggle_click', eventParams: {} }], 'F toggle_click, L toggle_click'],
  trackSelectContent: [[{ contentType: 'a', itemId: 'b' }], 'F select_content, L select_content'],
  trackShare: [['order details', '1'], 'F share, L share'],
  trackLogin: [['a@b.c'], 'F login, W trackLoggedInEvent, L login'],
  trackRegistrationCompletion: [
    ['a@b.c'],
    'F sign_up, W trackLoggedInEvent, K Registration Complete, L sign_up',
  ],
  trackVelmoraSignUp: [[VelmoraFlowType.JOIN], 'F join_group, K Velmora Sign Up, L join_group'],
  trackSearch: [[{ searchPhrase: 'oil' }], 'F search, L search'],
  trackStoreSearch: [[{ searchPhrase: 'Raleigh', radius: 5 }], 'K Store Finder Search'],
  trackAddVehicle: [[vehicle], 'K Add Vehicle'],
  trackUpdateVehicle: [[vehicle], 'K Update Vehicle'],
  trackAppLaunch: [[], 'T App_Launch, L app_launch'],
  trackSelectItem: [[{ ...listed, ...list }], 'F select_item, W trackSelectSkuEvent, L select_item'],
  trackViewItem: [[{ item: brakePads, price: 9 }], 'F view_item, W trackViewItemEvent, L view_item'],
  trackViewItemList: [[{ ...list, listItems: [] }], 'F view_item_list, L view_item_list'],
  trackSelectPromotion: [[promotion], 'F select_promotion, L select_promotion'],
  trackViewPromotion: [[promotion], 'F view_promotion, L view_promotion'],
  trackAddToCart: [
    [added, brakePads, price, { shouldTrackPrice: true, page: 'plp' }],
    'K Add to Cart, F add_to_cart, W trackAddToCartEvent, T Add to Cart, L add_to_cart',
  ],
  trackRemoveFromCart: [
    [cartLine, [], true],
    'F remove_from_cart, W trackEmptyCartEvent, T Remove from Cart, L app_cart_remove, K Remove from Cart',
  ],
  trackAddToWishList: [[brakePads, price], 'F add_to_wishlist, L add_to_wishlist'],
  trackBeginCheckout: [[cart], 'F begin_checkout, L begin_checkout'],
  trackViewCart: [[cart], 'F view_cart, L view_cart'],
  trackPaymentInfo: [
    [{ ...cart, paymentType: 'gift card', amount: 5 }],
    'F add_payment_info, L add_payment_info',
  ],
  trackShippingInfo: [[{ ...cart, shippedItems: [] }], 'F add_shipping_info, L add_shipping_info'],
  trackPurchase: [
    [order, [cartLine]],
    'F purchase, W trackPurchaseEvent, T Purchase, K Purchase, L app_purchase',
  ],
  trackPurchasedItemsWithPromos: [[[cartLine]], 'T Purchased Items with Promos'],
};

const run = (name: string, values: unknown[]) =>
  getReport(() => (AnalyticsService[name as Operation] as (...values: unknown[]) => void)(...values));

it.each(Object.entries(cases))('%s calls the services in order', async (name, [values, sequence]) => {
  expect((await run(name, values)).sequence).toEqual(sequence.split(', '));

  // With Firebase off, a Firebase-only event isn't logged either.
  AnalyticsService.setIsFirebaseDataCollectionEnabled(false);
  const others = sequence.split(', ').filter((event) => !event.startsWith('F'));
  const isForFirebaseAlone = others.length === 1 && sequence.startsWith('F');
  expect((await run(name, values)).sequence).toEqual(isForFirebaseAlone ? [] : others);
});

it('sends Kochava nothing while it is switched off', async () => {
  KochavaService.configureOrShutdown(false, '7');
  expect((await run('trackAddVehicle', [vehicle])).sequence).toEqual(['K shutdown']);
});

it('lets no failure reach the screen', async () => {
  await run('trackViewItem', [{ item: {}, price: 9 }]);
  jest.spyOn(tealium, 'trackEvent').mockImplementation(() => {
    throw new Error('Not started');
  });
  await run('trackAppLaunch', []);
  expectLogged('error', 'AnalyticsService: trackViewItem failed', { error: { name: 'TypeError' } });
  expectLogged('error', 'Could not send an analytics event', { error: new Error('Not started') });
});
