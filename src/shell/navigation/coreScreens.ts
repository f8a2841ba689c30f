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
  CoreChargeInfo: { component: productScreens.CoreChargeInfo },
  Refinement: { component: productListScreens.Refinement, keepOnReturn: true },
  Search: { component: searchScreens.Search, keepOnReturn: true },
  StoreDetails: { component: storesScreens.StoreDetails },
  Home: { component: homeScreens.Home },
  StoreLocator: { component: storesScreens.StoreLocator, keepOnReturn: true },
  DynamicPage: { component: contentScreens.DynamicPage },
  AdvicePage: {
    component: contentScreens.AdvicePage,
    keepOnReturn: true,
    screenOptions: { animation: 'none' },
  },
  RebatesAndSweepstakes: { component: loyaltyScreens.RebatesAndSweepstakes },
  GiftCardsBalanceCheck: { component: checkoutScreens.GiftCardsBalanceCheck, keepOnReturn: true },
  SavedForLater: {
    component: cartScreens.SavedForLater,
    identityProtected: true,
    getIdentityProtectedOptions: ({ params }) => ({ authNavigationType: params?.authNavigationType }),
  },
  Scanner: { component: searchScreens.Scanner },
  SelfServedBundleBuilderOverviewScreen: {
    component: buildersScreens.SelfServedBundleBuilderOverviewScreen,
    keepOnReturn: true,
  },
  SelfServedBundleBuilderStep: { component: buildersScreens.SelfServedBundleBuilderStep, keepOnReturn: true },
});
