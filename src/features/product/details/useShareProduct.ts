import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { logger } from '@/core/api/logger';
import { ShareService } from '@/core/catalog/ShareService';
import { useTask } from '@/core/streams/useTask';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { ToastService } from '@/core/toasts/ToastService';
import { phoneOS } from '@/platform/device/phone';
import { getProductTitle } from '../common/ProductTitle';

/** Returns the action that opens the share sheet with a link to the product. */
export function useShareProduct(product: ProductWithOldPrice) {
  const [run] = useTask();
  return () =>
    run(() => ShareService.shareProductDetails(product, getProductTitle(product)), {
      next: ({ success, message }) => {
        // Android doesn't report whether anything was shared, or how.
        if (phoneOS === 'android') AnalyticsService.trackShare('product details', product.id);
        else if (success) AnalyticsService.trackShare('product details', product.id, message);
      },
      error: (error) => {
        ToastService.showErrorToast(defaultErrorMessage);
        logger.error('Error sharing product details', error);
      },
    });
}
