import { map, type Observable } from 'rxjs';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import type { LoadingState } from '@/core/streams/LoadingState';
import { shared } from '@/core/streams/shared';
import { withLoading } from '@/core/streams/withLoading';

export interface DailyPromotion {
  promoCode: string;
  promoTitle: string;
  promoDescription: string;
}

/** By name. `standard` applies to product prices; the cart offers the others. */
type DailyPromotions = Partial<Record<string, DailyPromotion>>;

const getDailyProductPromotions = () =>
  LaunchDarklyService.retrieveFlag$<DailyPromotions>(LaunchDarklyFlags.ConfigureDailyPromotion, {});

/** The retailer's promotions of the day. Each stream reads them once, for all its subscribers. */
export const ProductPromotionService = {
  getDailyProductPromotions,

  getUserDailyProductPromotion: (): Observable<LoadingState<DailyPromotion | undefined>> =>
    getDailyProductPromotions().pipe(
      map(({ standard }) => standard),
      withLoading(),
      shared(),
    ),

  getUserDailyProductPromotions: (): Observable<LoadingState<DailyPromotions>> =>
    getDailyProductPromotions().pipe(withLoading(), shared()),
};
