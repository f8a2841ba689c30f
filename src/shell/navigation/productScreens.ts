import { productScreens as product } from '@/features/product/screens';
import { reviewsScreens } from '@/features/reviews/screens';
import { searchScreens } from '@/features/search/screens';
import { createScreenTable } from './createScreenTable';

export const productScreens = createScreenTable({
  ProductDetails: { component: product.ProductDetails },
  ProductGallery: {
    component: product.ProductGallery,
    reopenOnReturn: true,
    screenOptions: { animation: 'none' },
  },
  ProductBarcodeScanner: { component: searchScreens.ProductBarcodeScanner, reopenOnReturn: true },
  ProductReviews: { component: reviewsScreens.ProductReviews },
  ReviewGallery: {
    component: reviewsScreens.ReviewGallery,
    reopenOnReturn: true,
    screenOptions: { animation: 'none' },
  },
  WriteProductReview: { component: reviewsScreens.WriteProductReview },
  QnA: { component: reviewsScreens.QnA },
  AskQuestion: { component: reviewsScreens.AskQuestion },
  AddAnswer: { component: reviewsScreens.AddAnswer },
});
