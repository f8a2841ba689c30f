import { Children, cloneElement, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

const widths: Readonly<Record<number, ViewStyle['maxWidth']>> = { 2: '49%', 3: '32%', 4: '23.5%' };

const getColumnStyling = (count: number): ViewStyle => ({ maxWidth: widths[count] ?? widths[2] });

/** The children, each as wide as its column unless its own style says less. */
function renderChildren(children: ReactNode) {
  const column = getColumnStyling(Children.count(children));
  return Children.map(children, (child) =>
    isValidElement<{ containerStyle?: StyleProp<ViewStyle> }>(child)
      ? cloneElement(child, { containerStyle: [styles.field, child.props.containerStyle, column] })
      : null,
  );
}

/** Two to four fields side by side; each takes a `containerStyle`. */
export function FieldGroup({ children }: { children: ReactNode }) {
  if (Children.count(children) < 2) throw new Error('FieldGroup must take at least two child components');
  return <View style={styles.row}>{renderChildren(children)}</View>;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', width: '100%' },
  field: { flex: 1 },
});
