import { type Observable, of } from 'rxjs';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { parseUrl } from '../texts/parseUrl';
import type { AppAction } from './AppAction';
import { Fallback } from './Fallback';
import { OpenAdvicePage } from './OpenAdvicePage';
import { OpenDynamicPage } from './OpenDynamicPage';
import { OpenExternalApp } from './OpenExternalApp';
import { OpenHomeScreen } from './OpenHomeScreen';
import { OpenLoginScreen } from './OpenLoginScreen';
import { OpenOilBundleBuilder } from './OpenOilBundleBuilder';
import { OpenOrderDetails } from './OpenOrderDetails';
import { OpenPasswordReset } from './OpenPasswordReset';
import { OpenProductDetails } from './OpenProductDetails';
import { OpenProductList } from './OpenProductList';
import { OpenSelfServedBundleBuilder } from './OpenSelfServedBundleBuilder';
import { OpenVelmoraDashboard } from './OpenVelmoraDashboard';
import {
  OpenAllCategories,
  OpenBatteryRecommender,
  OpenCouponsAndDeals,
  OpenGiftCardsBalanceCheck,
  OpenRebatesAndSweepstakes,
  OpenStoreLocator,
  OpenVelmoraBonusPoints,
} from './plainPages';
import { SearchBrand } from './SearchBrand';
import { SearchCategoryAction } from './SearchCategoryAction';

/** The first handler that matches a link wins, so specific pages come before general ones. */
const handlers = [
  OpenBatteryRecommender,
  OpenCouponsAndDeals,
  OpenVelmoraBonusPoints,
  OpenRebatesAndSweepstakes,
  OpenHomeScreen,
  OpenLoginScreen,
  OpenOilBundleBuilder,
  OpenSelfServedBundleBuilder,
  OpenOrderDetails,
  OpenPasswordReset,
  OpenProductDetails,
  OpenProductList,
  OpenVelmoraDashboard,
  OpenStoreLocator,
  OpenAllCategories,
  OpenGiftCardsBalanceCheck,
  SearchBrand,
  SearchCategoryAction,
  OpenDynamicPage,
  OpenAdvicePage,
];

/**
 * Follows links. A link to the retailer's website opens the matching screen; any other leaves the app once
 * the user has agreed. `isDeepLinkAction` marks links that reached the app from outside.
 */
export const AppActionService = {
  create: (url: string, isDeepLinkAction?: boolean): AppAction =>
    AppActionService.matchWithFallback(url, isDeepLinkAction),

  createAndExecute: (url?: string, isDeepLinkAction?: boolean): Observable<unknown> =>
    url ? AppActionService.create(url, isDeepLinkAction).execute() : of(undefined),

  /** Whether the link points to the retailer's website. A link without a host does. */
  matchDomain(url: string): boolean {
    const { hostName } = parseUrl(url);
    return hostName === undefined || hostName === buildConfig('ASSOCIATED_ORV_WEBSITE_DOMAIN');
  },

  /** The action for a link that the app has a screen for. */
  match(url: string, isDeepLinkAction?: boolean): AppAction | undefined {
    if (!AppActionService.matchDomain(url)) return undefined;
    for (const handler of handlers) {
      const action = handler.match(url, isDeepLinkAction);
      if (action) return action;
    }
    return undefined;
  },

  /** The action for any other link. */
  getDefaultAction: (url: string): AppAction => new OpenExternalApp(url),

  matchWithFallback(url: string, isDeepLinkAction?: boolean): AppAction {
    const action = AppActionService.match(url, isDeepLinkAction);
    return action ? new Fallback(action) : AppActionService.getDefaultAction(url);
  },
};
