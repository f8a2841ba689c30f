import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { ProductPromotionService } from '../pricing/ProductPromotionService';

const options = { retryOnScreenFocus: false };

/** Loads the daily promotion that applies to product prices; `data` is undefined when there is none. */
export const useDailyUserPromotion = () =>
  usePlainObservable(ProductPromotionService.getUserDailyProductPromotion, [], options);

/** Loads all daily promotions, by name. */
export const useDailyUserPromotions = () =>
  usePlainObservable(ProductPromotionService.getUserDailyProductPromotions, [], options);
