import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { orderDetailsStyles } from './orderDetailsStyles';

type Props = { label: string; children: ReactNode; style?: StyleProp<ViewStyle> };

/** A label and its value: a text, or an element that is rendered as it is. */
export const DetailRow = ({ label, children, style }: Props) => (
  <View style={[orderDetailsStyles.itemStyle, style]}>
    <ScaledText style={orderDetailsStyles.labelStyle}>{label}</ScaledText>
    {typeof children === 'string' ? (
      <ScaledText style={orderDetailsStyles.valueStyle}>{children}</ScaledText>
    ) : (
      children
    )}
  </View>
);
