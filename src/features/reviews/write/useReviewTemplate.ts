import { useState } from 'react';
import type { Observable } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { combine } from '@/core/streams/combine';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';

const loadReviewTemplate = (productId$: Observable<string>, attempt$: Observable<number>) =>
  combine({ productId: productId$, attempt: attempt$ }).pipe(
    switchMapWithLoading(({ productId }) => APIClient.product.reviews.getReviewTemplate(productId)),
  );

/** The fields that the review platform asks for in a review of this product. */
export function useReviewTemplate(productId: string) {
  const [attempt, setAttempt] = useState(1);
  const state = usePlainObservable(loadReviewTemplate, [productId, attempt], { retryOnScreenFocus: false });
  return { ...state, retry: () => setAttempt(attempt + 1) };
}
