import { productScreens as product } from '@/features/product/screens';
import { reviewsScreens } from '@/features/reviews/screens';
import { searchScreens } from '@/features/search/screens';
import { createScreenTable } from './createScreenTable';

export const productScreens = createScreenTable({
  ProductDetails: { component: product.ProductDetails, keepOnReturn: true },
  ProductGallery: { component: product.ProductGallery, screenOptions: { animation: 'none' } },
  ProductBarcodeScanner: { component: searchScreens.ProductBarcodeScanner },
  ProductReviews: { component: reviewsScreens.ProductReviews, keepOnReturn: true },
  ReviewGallery: { component: reviewsScreens.ReviewGallery, screenOptions: { animation: 'none' } },
  WriteProductReview: { component: reviewsScreens.WriteProductReview, keepOnReturn: true },
  QnA: { component: reviewsScreens.QnA, keepOnReturn: true },
  AskQuestion: { component: reviewsScreens.AskQuestion, keepOnReturn: true },
  AddAnswer: { component: reviewsScreens.AddAnswer, keepOnReturn: true },
});
