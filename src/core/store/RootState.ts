import type { Store, ThunkAction, ThunkDispatch } from '@reduxjs/toolkit';
import type * as addresses from './addresses';
import type * as appLifecycle from './appLifecycle';
import type * as cart from './cart';
import type * as checkout from './checkout';
import type * as cleaning from './cleanUserLocalStorage';
import type * as config from './config';
import type * as garage from './garage';
import type * as identity from './identity';
import type * as marketingCampaign from './marketingCampaign';
import type * as recommendations from './recommendations';
import type * as savedForLater from './savedForLater';
import type * as search from './search';
import type * as statusTracking from './statusTracking';
import type * as stores from './stores';
import type * as velmora from './velmora';
import type * as wallet from './wallet';
import type * as wishlist from './wishlist';

export interface RootState {
  addresses: addresses.AddressesState;
  appLifecycle: appLifecycle.AppLifecycleState;
  cart: cart.CartState;
  checkout: checkout.CheckoutState;
  config: config.ConfigState;
  wallet: wallet.WalletState;
  garage: garage.GarageState;
  identity: identity.IdentityState;
  recommendations: recommendations.RecommendationsState;
  velmora: velmora.VelmoraState;
  search: search.SearchState;
  statusTracking: statusTracking.StatusTrackingState;
  stores: stores.StoresState;
  wishlist: wishlist.WishlistState;
  savedForLater: savedForLater.SavedForLaterState;
  marketingCampaign: marketingCampaign.MarketingCampaignState;
}

/** The action type of a creator, or of all creators in a record. */
type ActionOf<Creator> = Creator extends (...values: never[]) => infer Action
  ? Action
  : { [Name in keyof Creator]: ActionOf<Creator[Name]> }[keyof Creator];

/** Every action that the store accepts. */
export type AppAction = ActionOf<
  | typeof cleaning
  | typeof addresses.actions
  | typeof appLifecycle.actions
  | typeof cart.actions
  | typeof checkout.actions
  | typeof config.actions
  | typeof garage.actions
  | typeof identity.actions
  | typeof marketingCampaign.actions
  | typeof recommendations.actions
  | typeof savedForLater.actions
  | typeof search.actions
  | typeof statusTracking.actions
  | typeof stores.actions
  | typeof velmora.actions
  | typeof wallet.actions
  | typeof wishlist.actions
>;

export type AppDispatch = ThunkDispatch<RootState, undefined, AppAction>;
export type AppThunk<Result> = ThunkAction<Result, RootState, undefined, AppAction>;
export type AppStore = Store<RootState, AppAction> & { dispatch: AppDispatch };
