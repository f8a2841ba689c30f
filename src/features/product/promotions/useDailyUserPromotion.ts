import { filter, type Observable, switchMap } from 'rxjs';
import { usePriceChangeCount } from '@/core/api/usePriceChanges';
import type { LoadingState } from '@/core/streams/LoadingState';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { ProductPromotionService } from '../pricing/ProductPromotionService';

const options = { retryOnScreenFocus: false };

/** Loads the daily promotion that applies to product prices; `data` is undefined when there is none. */
export const useDailyUserPromotion = () =>
  useWithPrices(ProductPromotionService.getUserDailyProductPromotion);

/** Loads all daily promotions, by name. */
export const useDailyUserPromotions = () =>
  useWithPrices(ProductPromotionService.getUserDailyProductPromotions);

/** Loads once, and again with the prices, which come with the promotion of the day. */
function useWithPrices<Value>(load: () => Observable<LoadingState<Value>>) {
  return usePlainObservable(
    (priceChanges$) =>
      priceChanges$.pipe(
        switchMap(load),
        filter(({ loading }) => !loading),
      ),
    [usePriceChangeCount()],
    options,
  );
}
