import { ActivityIndicator, StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';

const primaryColor = palette.orvaneVoid;
const secondaryColor = palette.lightVoid;

/** The spinner after a busy button's label. */
export function ButtonSpinner({ disabled }: { disabled?: boolean }) {
  return (
    <ActivityIndicator
      aria-hidden
      size="small"
      color={disabled ? secondaryColor : primaryColor}
      style={styles.spinner}
    />
  );
}

const styles = StyleSheet.create({
  spinner: { height: scale(12), marginLeft: scale(4), alignSelf: 'center' },
});
