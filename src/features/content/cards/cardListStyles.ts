import { StyleSheet } from 'react-native';

export const cardListStyles = StyleSheet.create({
  /** Half-width cards side by side. */
  wrappingRow: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  centeredColumn: { alignItems: 'center' },
});
