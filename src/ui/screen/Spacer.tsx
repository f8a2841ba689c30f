import { StyleSheet, View } from 'react-native';
import { backButtonStyles, defaultIconSize } from './BackButton';

/** Takes a back button's space, to keep the title in place in a header without one. */
export const Spacer = () => (
  <View style={backButtonStyles.insets}>
    <View style={styles.square} />
  </View>
);

const styles = StyleSheet.create({ square: { width: defaultIconSize, height: defaultIconSize } });
