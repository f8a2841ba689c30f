import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { CenteredButton } from './CenteredButton';

/** Stands in a screen's header. Whoever uses it asks first. */
export function DeleteButton({ handleDelete }: { handleDelete: () => void }) {
  return (
    <CenteredButton onPress={handleDelete} style={styles.button} textStyle={styles.text}>
      Delete
    </CenteredButton>
  );
}

const styles = StyleSheet.create({
  button: { paddingHorizontal: scale(8) },
  text: { ...typography.label, color: palette.orvaneRed },
});
