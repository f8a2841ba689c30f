import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { orderDetailsStyles } from './orderDetailsStyles';

interface Props {
  label: string;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A label and its value: a text, or an element that is rendered as it is. */
export const DetailRow = ({ label, children, style }: Props) => (
  <View style={[orderDetailsStyles.itemStyle, styles.row, style]}>
    <ScaledText style={orderDetailsStyles.labelStyle}>{label}</ScaledText>
    <View style={styles.value}>
      {typeof children === 'string' ? (
        <ScaledText style={orderDetailsStyles.valueStyle}>{children}</ScaledText>
      ) : (
        children
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  // A value that doesn't fit beside its label moves below it, instead of both breaking.
  row: { flexWrap: 'wrap', rowGap: scale(4) },
  value: { maxWidth: '100%', marginLeft: 'auto' },
});
