import type { ReviewsRequest } from '@client/contract/catalog/review';
import type { Observable } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';

const loadReviews = (request$: Observable<ReviewsRequest>) =>
  request$.pipe(switchMapWithLoading((request) => APIClient.product.reviews.getReviews(request)));

/** One page of reviews. Memoize the request: each new one loads. */
export const useProductReviews = (request: ReviewsRequest) =>
  usePlainObservable(loadReviews, [request], { retryOnScreenFocus: false });
