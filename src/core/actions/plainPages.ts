import { DealsPage } from '@client/contract/content/dealEnums';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import type { CampaignData } from '../navigation/routeParams';
import { parseUrl, type UrlParts } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';

/** Creates the action for a page of the website whose links say no more than which screen to open. */
const openPage = (
  isPage: (url: UrlParts) => boolean,
  /** Names the screen in the analytics. */
  screen: string,
  navigate: (campaignData: CampaignData) => void,
) =>
  class OpenPage extends OpenScreenOrHome {
    static match(url: string, isDeepLinkAction?: boolean): OpenPage | undefined {
      return isPage(parseUrl(url)) ? new OpenPage({ url, isDeepLinkAction }) : undefined;
    }

    execute() {
      return this.open(screen, () => navigate(this.campaignData));
    }
  };

export const OpenBatteryRecommender = openPage(
  ({ pathName }) => pathName === '/s/battery-finder',
  'BatteryRecommenderSelectVehicle',
  (campaignData) => NavigationService.navigate(Routes.BatteryRecommenderSelectVehicle({ campaignData })),
);

export const OpenCouponsAndDeals = openPage(
  ({ pathName }) => pathName === '/o/orvane-auto-parts-coupons-and-deals',
  'CouponsAndDeals',
  () => NavigationService.push(Routes.CouponsAndDeals()),
);

/** Opens the loyalty programme's deals. */
export const OpenVelmoraBonusPoints = openPage(
  ({ pathName }) => pathName === '/o/velmora/bonus-points',
  'Velmora Coupons and Deals',
  () => NavigationService.push(Routes.CouponsAndDeals({ pageToken: DealsPage.Velmora })),
);

export const OpenRebatesAndSweepstakes = openPage(
  ({ pathName }) => pathName === '/o/rebates-sweepstakes',
  'RebatesAndSweepstakes',
  () => NavigationService.navigate(Routes.RebatesAndSweepstakes()),
);

export const OpenGiftCardsBalanceCheck = openPage(
  ({ pathName }) => pathName === '/web/GiftCardsBalanceView',
  'GiftCardsBalanceCheck',
  () => NavigationService.navigate(Routes.GiftCardsBalanceCheck()),
);

export const OpenStoreLocator = openPage(
  ({ path }) => path.startsWith('/web/StoreLocatorView'),
  'StoreLocator',
  () => NavigationService.navigate(Routes.StoreLocator()),
);

/** The website's page of all categories. */
export const SHOP_ALL_CATEGORY_URL = '/o/shop-all?rrec=true';

export const OpenAllCategories = openPage(
  ({ path }) => path.startsWith('/o/shop-all'),
  'ProductCategories',
  () => NavigationService.navigate(Routes.ProductCategories()),
);
