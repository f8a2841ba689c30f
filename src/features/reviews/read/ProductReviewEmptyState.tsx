import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { TryAgain } from '@/ui/screen/TryAgain';

interface Props {
  isLoading: boolean;
  /** See `TryAgain`. */
  error?: Error;
  hasFailed?: boolean;
  areReviewsAvailable: boolean;
}

export const spinnerBlockHeight = scale(60);

export function ProductReviewEmptyState({
  isLoading,
  error,
  hasFailed = !!error,
  areReviewsAvailable,
}: Props) {
  if (isLoading) {
    return (
      <View style={styles.spinner}>
        <LoadingIndicator visible />
      </View>
    );
  }
  if (areReviewsAvailable) return null;
  return hasFailed ? (
    <TryAgain error={error} />
  ) : (
    <ScaledText style={typography.small}>No Reviews</ScaledText>
  );
}

const styles = StyleSheet.create({ spinner: { height: spinnerBlockHeight } });
