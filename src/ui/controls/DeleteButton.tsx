import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';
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
  text: { fontSize: scaleFont(16), color: palette.orvaneRed },
});
