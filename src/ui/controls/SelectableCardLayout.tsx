import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';
import { scale, shadow } from '../base/scale';
import { CardLayout } from './CardLayout';
import { borderRadius } from './CardLayout.styles';

type SelectableCardLayoutProps = {
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
  isSelected?: boolean;
};

/** A card with a yellow border while it is the selected one. */
export const SelectableCardLayout = memo(function SelectableCardLayout({
  onPress,
  containerStyle,
  children,
  isSelected,
}: SelectableCardLayoutProps) {
  return (
    <CardLayout onPress={onPress} containerStyle={containerStyle} isAccessibilityContainer={false}>
      <View style={[styles.card, isSelected && styles.selected]}>{children}</View>
    </CardLayout>
  );
});

const styles = StyleSheet.create({
  card: {
    borderWidth: scale(1),
    borderColor: palette.pure,
    borderRadius,
    backgroundColor: palette.pure,
    ...shadow,
  },
  selected: { borderColor: palette.orvaneYellow },
});
