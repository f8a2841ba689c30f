export {
  NotBuiltYet as ProductReviewsScreen,
  NotBuiltYet as ReviewGallery,
  NotBuiltYet as WriteProductReview,
  NotBuiltYet as QnAScreen,
  NotBuiltYet as AskQuestion,
  NotBuiltYet as AddAnswer,
} from '@/ui/screen/NotBuiltYet';
