import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { WalletCard } from '@client/contract/commerce/wallet';
import { VelmoraTierName } from '@client/contract/customer/loyaltyEnums';
import { actions as addresses, initialAddress } from './addresses';
import { actions as appLifecycle } from './appLifecycle';
import { actions as cart } from './cart';
import { actions as checkout } from './checkout';
import { actions as config } from './config';
import { actions as garage } from './garage';
import { actions as identity } from './identity';
import { actions as marketingCampaign } from './marketingCampaign';
import type { AppAction } from './RootState';
import { generateTrackingId } from './recommendations';
import { actions as savedForLater } from './savedForLater';
import { actions as search } from './search';
import { actions as statusTracking } from './statusTracking';
import { actions as stores } from './stores';
import { actions as velmora } from './velmora';
import { actions as wallet } from './wallet';

// For tests and benchmarks: a customer who has used every feature.

const list = <Item>(length: number, create: (id: string) => Item): Item[] =>
  Array.from({ length }, (_, index) => create(String(index + 1)));

const vehicles = list(20, (id) => ({
  id,
  type: '3',
  year: '2014',
  make: 'Honda',
  model: 'Accord Sport',
  engine: '2.4L 2356CC L4 FI VIN: K24W1',
}));

const partialOrderItems = list(
  60,
  (id): PartialOrderItem => ({
    orderItemId: id,
    productId: `1565${id}`,
    quantity: 2,
    fulfillment: {
      mode: FulfillmentMode.StorePickup,
      options: { storeId: '8968', address: '3401 Hillsborough St', city: 'Raleigh' },
    },
  }),
);

const savedItems = list(50, (id) => ({
  productId: `1565${id}`,
  savedForLaterItemId: id,
  itemLastUpdate: '2026-02-25T14:32:27.497Z',
}));

const address = { ...initialAddress, addressId: '1', city: 'Raleigh', isDefaultUserAddress: true };

const card: WalletCard = {
  digitalWalletId: '259',
  maskedPan: '411111XXXXXX1111',
  isDefault: true,
  token: '1234',
  cardType: 'VISA',
  expirationDate: '12/2030',
  nickName: 'Everyday',
  addressId: '1',
  address,
};

const shipMode = { modeId: '1', displayMsgKey: 'SHIPPING_OPTION_STANDARD', selected: true } as never;

const profile = {
  loyaltyNumber: '12345678901234',
  firstName: 'Ann',
  lastName: 'Miller',
  tierName: VelmoraTierName.VIP,
  pointsAvailable: 400,
  spendToNextTier: 40,
  amountToNextTier: 40,
  tierScore: 60,
  amountOfRedeemableCoupons: 1,
};

/** Dispatched one after another, they leave no slice empty but the wishlist, which nothing fills any more. */
export const fillingActions: AppAction[] = [
  addresses.fetchAddresses.success([address]),
  appLifecycle.registerFirstLaunch(),
  appLifecycle.updateFontSizePercentage(120),
  cart.updateCartState({ partialOrderItems, freeShippingThreshold: { amount: 35, currency: 'USD' } }),
  checkout.fetchShippingModes.success({ shipModes: [shipMode], selectedShipMode: shipMode }),
  checkout.fetchShippingAddress.success(address),
  checkout.setDefaultPaymentMethod({ type: 'credit card', cardId: '259' }),
  config.setRemoteMaintenance(true),
  wallet.fetchWalletCards.success({ cards: [card] }),
  garage.getGarage.success({ vehicles, defaultVehicleId: '7' }),
  identity.setLockedOutUserEmail('ann@example.com'),
  generateTrackingId(),
  velmora.fetchMemberProfile.success(profile),
  search.addToSearchHistory({ searchItem: { type: 'suggestion', suggestion: 'oil filter' } }),
  statusTracking.dismissOrderFromTracking('1'),
  stores.getDefaultStoreId.success('8968'),
  savedForLater.getSavedForLaterItems.success({ items: savedItems }),
  marketingCampaign.setFirebaseCampaignData({ utm_source: 'mail' }),
];
