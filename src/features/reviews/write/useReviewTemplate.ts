import type { Observable } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';

const loadReviewTemplate = (productId$: Observable<string>) =>
  productId$.pipe(switchMapWithLoading((id) => APIClient.product.reviews.getReviewTemplate(id)));

/** The fields that the review platform asks for in a review of this product. */
export const useReviewTemplate = (productId: string, onError: (error: Error) => void) =>
  usePlainObservable(loadReviewTemplate, [productId], { retryOnScreenFocus: false, onError });
