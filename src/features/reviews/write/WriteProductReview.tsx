import { useRouteParams } from '@/core/navigation/useRouteParams';
import { ToastService } from '@/core/toasts/ToastService';
import { Loading } from '@/ui/screen/Loading';
import { TryAgain } from '@/ui/screen/TryAgain';
import { ReviewForm } from './ReviewForm';
import { useReviewTemplate } from './useReviewTemplate';
import { WriteReviewLayout } from './WriteReviewLayout';

export function WriteProductReview() {
  const { productId, productName } = useRouteParams('WriteProductReview');
  const { loading, error, data: template } = useReviewTemplate(productId, ToastService.showErrorToast);
  return (
    <Loading isLoading={loading} message="Loading...">
      {template ? (
        <ReviewForm template={template} productId={productId} productName={productName} />
      ) : (
        <WriteReviewLayout productName={productName}>
          <TryAgain error={error} />
        </WriteReviewLayout>
      )}
    </Loading>
  );
}
