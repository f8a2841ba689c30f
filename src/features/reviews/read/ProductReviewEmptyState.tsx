import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';

interface Props {
  isLoading: boolean;
  areReviewsAvailable: boolean;
}

export const spinnerBlockHeight = scale(60);

export function ProductReviewEmptyState({ isLoading, areReviewsAvailable }: Props) {
  if (isLoading) {
    return (
      <View style={styles.spinner}>
        <LoadingIndicator visible />
      </View>
    );
  }
  return areReviewsAvailable ? null : <ScaledText style={typography.small}>No Reviews</ScaledText>;
}

const styles = StyleSheet.create({ spinner: { height: spinnerBlockHeight } });
