import { DEFAULT_STORE_IDENTIFIER } from '@client/contract/commerce/pricingStateEnums';
import { catchError, defer, map, type Observable, of } from 'rxjs';
import { logger } from '../api/logger';
import { PricingStateService } from '../api/PricingStateService';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl, sanitizeQueryValue } from '../texts/parseUrl';
import type { LinkParams } from './CampaignAppAction';
import { OpenScreenOrHome } from './OpenScreenOrHome';

/** An ad promises specific prices: the web shop's for "pla", the named store's for "lia". */
type PricingParams = { deepLinkType: 'pla' | 'normal' } | { deepLinkType: 'lia'; referralStore: string };

/** Opens a product link such as "/p/some-part/12345-P". */
export class OpenProductDetails extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenProductDetails | undefined {
    const { path } = parseUrl(url);
    return /^\/p\/.*\//.test(path) ? new OpenProductDetails({ url, isDeepLinkAction }, path) : undefined;
  }

  constructor(
    params: LinkParams,
    readonly path: string,
  ) {
    super(params);
  }

  /** Returns the last number that starts a path segment. */
  getProductId(): string {
    const productId = /^\/p\/.*\/(\d+)/.exec(parseUrl(this.path).pathName)?.[1];
    if (!productId) throw new Error('Missing productId in PDP URL');
    return productId;
  }

  getPricingParams(): PricingParams {
    const referralStore = sanitizeQueryValue(this.query.store);
    if (this.query.c3ch === 'PLA') return { deepLinkType: 'pla' };
    return referralStore ? { deepLinkType: 'lia', referralStore } : { deepLinkType: 'normal' };
  }

  execute() {
    return defer(() => {
      const productId = this.getProductId();
      this.beforeExecute('ProductDetails');
      const target = Routes.ProductDetails({ productId, campaignData: this.campaignData });
      // Not `navigate`: a product lies below nearly every form, and going back to it would close what is typed there.
      return this.ensurePrices().pipe(map(() => NavigationService.push(target)));
    });
  }

  private ensurePrices(): Observable<unknown> {
    const params = this.getPricingParams();
    if (params.deepLinkType === 'normal') return of(undefined);
    const referralStore = params.deepLinkType === 'lia' ? params.referralStore : DEFAULT_STORE_IDENTIFIER;
    const userId = UserStateRepositoryImpl.userProfile$.value?.userId;
    return PricingStateService.ensurePricingState(userId, { referralStore }).pipe(
      catchError((error) => {
        logger.error(
          'Error while ensuring pricing state uses the store for that specific ad. Possible price mismatch!',
          error,
        );
        return of(undefined);
      }),
    );
  }
}
