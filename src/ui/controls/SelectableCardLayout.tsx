import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';
import { scale, shadow } from '../base/scale';
import { CardLayout } from './CardLayout';
import { borderRadius } from './CardLayout.styles';
import { Touchable } from './Touchable';

interface Props {
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
  /** The card's own buttons, below the rest: one button for screen readers, which would otherwise hide them. */
  actions?: ReactNode;
  isSelected?: boolean;
  /** What screen readers say in place of the children. */
  accessibilityLabel?: string;
}

/** A card with a yellow border while it is the selected one. */
export const SelectableCardLayout = memo(function SelectableCardLayout({
  onPress,
  containerStyle,
  children,
  actions,
  isSelected = false,
  accessibilityLabel,
}: Props) {
  return (
    <CardLayout onPress={onPress} containerStyle={containerStyle} isAccessibilityContainer={false}>
      <View style={[styles.card, isSelected && styles.selected]}>
        {onPress ? (
          <Touchable onPress={onPress} aria-selected={isSelected} accessibilityLabel={accessibilityLabel}>
            {children}
          </Touchable>
        ) : (
          children
        )}
        {actions}
      </View>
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
