import { StyleSheet, View } from 'react-native';
import { backButtonStyles, defaultIconSize } from './BackButton';

/** As large as a back button: keeps the title of a header in its place where there is none. */
export const Spacer = () => (
  <View style={backButtonStyles.insets}>
    <View style={styles.square} />
  </View>
);

const styles = StyleSheet.create({ square: { width: defaultIconSize, height: defaultIconSize } });
