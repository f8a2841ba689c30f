import { buildersScreens } from '@/features/builders/screens';
import { cartScreens } from '@/features/cart/screens';
import { checkoutScreens } from '@/features/checkout/screens';
import { contentScreens } from '@/features/content/screens';
import { homeScreens } from '@/features/home/screens';
import { loyaltyScreens } from '@/features/loyalty/screens';
import { productScreens } from '@/features/product/screens';
import { productListScreens } from '@/features/productList/screens';
import { searchScreens } from '@/features/search/screens';
import { storesScreens } from '@/features/stores/screens';
import { createScreenTable } from './createScreenTable';

export const coreScreens = createScreenTable({
  CoreChargeInfo: { component: productScreens.CoreChargeInfo, reopenOnReturn: true },
  Refinement: { component: productListScreens.Refinement },
  Search: { component: searchScreens.Search },
  StoreDetails: { component: storesScreens.StoreDetails, reopenOnReturn: true },
  Home: { component: homeScreens.Home, reopenOnReturn: true },
  StoreLocator: { component: storesScreens.StoreLocator },
  DynamicPage: { component: contentScreens.DynamicPage, reopenOnReturn: true },
  AdvicePage: { component: contentScreens.AdvicePage, screenOptions: { animation: 'none' } },
  RebatesAndSweepstakes: { component: loyaltyScreens.RebatesAndSweepstakes, reopenOnReturn: true },
  GiftCardsBalanceCheck: { component: checkoutScreens.GiftCardsBalanceCheck },
  SavedForLater: {
    component: cartScreens.SavedForLater,
    reopenOnReturn: true,
    identityProtected: true,
    getIdentityProtectedOptions: ({ params }) => ({ authNavigationType: params?.authNavigationType }),
  },
  Scanner: { component: searchScreens.Scanner, reopenOnReturn: true },
  SelfServedBundleBuilderOverviewScreen: { component: buildersScreens.SelfServedBundleBuilderOverviewScreen },
  SelfServedBundleBuilderStep: { component: buildersScreens.SelfServedBundleBuilderStep },
});
