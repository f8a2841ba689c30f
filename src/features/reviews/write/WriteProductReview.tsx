import { useRouteParams } from '@/core/navigation/useRouteParams';
import { Loading } from '@/ui/screen/Loading';
import { ReviewForm } from './ReviewForm';
import { useReviewTemplate } from './useReviewTemplate';
import { WriteReviewLayout } from './WriteReviewLayout';

export function WriteProductReview() {
  const { productId, productName } = useRouteParams('WriteProductReview');
  const { loading, data: template } = useReviewTemplate(productId);
  return (
    <Loading isLoading={loading} message="Loading...">
      {template ? (
        <ReviewForm template={template} productId={productId} productName={productName} />
      ) : (
        <WriteReviewLayout productName={productName} />
      )}
    </Loading>
  );
}
