import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { CenteredButton } from './CenteredButton';

/** A header button. The caller is responsible for asking for confirmation. */
export function DeleteButton({ handleDelete }: { handleDelete: () => void }) {
  return (
    <CenteredButton onPress={handleDelete} style={styles.button} textStyle={styles.text}>
      Delete
    </CenteredButton>
  );
}

const styles = StyleSheet.create({
  button: { paddingHorizontal: scale(8) },
  text: { ...typography.labelDemi, color: palette.orvaneRed },
});
