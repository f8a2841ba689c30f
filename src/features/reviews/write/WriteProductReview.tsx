import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Loading } from '@/ui/screen/Loading';
import { ReviewForm } from './ReviewForm';
import { useReviewTemplate } from './useReviewTemplate';
import { WriteReviewLayout } from './WriteReviewLayout';

export function WriteProductReview() {
  const { productId, productName } = useRouteParams('WriteProductReview');
  const { goBack } = useNavigation();
  const { loading, data: template, retry } = useReviewTemplate(productId);
  return (
    <Loading isLoading={loading} message="Loading..." onBackButtonPress={goBack}>
      {template ? (
        <ReviewForm template={template} productId={productId} productName={productName} />
      ) : (
        <WriteReviewLayout productName={productName}>
          <ErrorPlaceholder errorMessage="The review form could not be loaded." style={styles.error} />
          <ActionButton fullWidth color="secondary" onPress={retry}>
            Try Again
          </ActionButton>
        </WriteReviewLayout>
      )}
    </Loading>
  );
}

const styles = StyleSheet.create({ error: { marginTop: 0, marginBottom: scale(16) } });
