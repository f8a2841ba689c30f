import { APIClient } from '@/core/api/APIClient';
import { useLoaded } from '@/core/streams/useLoaded';

export const useReviewSummary = (productId: string) =>
  useLoaded((id) => APIClient.product.reviews.getReviewSummary(id), productId);
