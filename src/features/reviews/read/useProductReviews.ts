import type { ReviewsRequest } from '@client/contract/catalog/review';
import { APIClient } from '@/core/api/APIClient';
import { useLoaded } from '@/core/streams/useLoaded';

/** One page of reviews. Memoize the request: each new one loads. */
export const useProductReviews = (request: ReviewsRequest) =>
  useLoaded((next) => APIClient.product.reviews.getReviews(next), request);
