export { AddAnswer } from './questions/AddAnswer';
export { AskQuestion } from './questions/AskQuestion';
export { QnAScreen } from './questions/QnAScreen';
export { ProductReviewsScreen } from './read/ProductReviewsScreen';
export { ReviewGallery } from './read/ReviewGallery';
export { WriteProductReview } from './write/WriteProductReview';
