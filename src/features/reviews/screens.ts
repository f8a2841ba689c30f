import { lazyFeature } from '@/core/navigation/lazyFeature';

const reviews = lazyFeature(() =>
  process.env.EXPO_OS === 'web' ? import('./chunk') : (require('./chunk') as typeof import('./chunk')),
);

export const reviewsScreens = {
  ProductReviews: reviews.screen('ProductReviewsScreen'),
  ReviewGallery: reviews.screen('ReviewGallery'),
  WriteProductReview: reviews.screen('WriteProductReview'),
  QnA: reviews.screen('QnAScreen'),
  AskQuestion: reviews.screen('AskQuestion'),
  AddAnswer: reviews.screen('AddAnswer'),
};
