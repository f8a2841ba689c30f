import { StyleSheet, View } from 'react-native';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';

/** What the cart screen shows until its cart has been loaded once: without it, the cart would look empty. */
export const UnloadedCart = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.page}>
    <ErrorPlaceholder errorMessage={defaultErrorMessage} style={styles.error} />
    <ActionButton fullWidth onPress={onRetry}>
      Try Again
    </ActionButton>
  </View>
);

const styles = StyleSheet.create({
  page: { padding: scale(16) },
  error: { marginTop: 0, marginBottom: scale(16) },
});
