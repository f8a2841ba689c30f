import { APIClient } from '@/core/api/APIClient';
import { useLoaded } from '@/core/streams/useLoaded';

/** The fields that the review platform asks for in a review of this product. */
export const useReviewTemplate = (productId: string) =>
  useLoaded((id) => APIClient.product.reviews.getReviewTemplate(id), productId);
