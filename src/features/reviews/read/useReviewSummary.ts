import { APIClient } from '@/core/api/APIClient';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';

export const useReviewSummary = (productId: string) =>
  usePlainObservable(
    (productId$) =>
      productId$.pipe(switchMapWithLoading((id) => APIClient.product.reviews.getReviewSummary(id))),
    [productId],
    { retryOnScreenFocus: false },
  );
