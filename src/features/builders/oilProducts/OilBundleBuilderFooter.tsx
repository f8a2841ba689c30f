import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ownSize } from '@/ui/base/ownSize';
import { roundedFooterStyle, scale } from '@/ui/base/scale';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { OrderTotal } from '@/ui/display/OrderTotal';

interface Props {
  /** In dollars. */
  orderTotal: number;
  orderTotalLabel: string;
  /** The button also needs a label and a handler. */
  shouldDisplayButton?: boolean;
  buttonLabel?: string;
  buttonDisabled?: boolean;
  onButtonPress?: () => void;
  buttonStyle?: StyleProp<ViewStyle>;
  isLoadingTotalPrice?: boolean;
}

/** The bundle's total and, on the last steps, the button that moves on. */
export function OilBundleBuilderFooter({
  orderTotal,
  orderTotalLabel,
  shouldDisplayButton,
  buttonLabel,
  buttonDisabled,
  onButtonPress,
  buttonStyle,
  isLoadingTotalPrice = false,
}: Props) {
  return (
    <View style={styles.footer}>
      <OrderTotal label={orderTotalLabel} total={orderTotal} isLoadingPrice={isLoadingTotalPrice} />
      {shouldDisplayButton && !!buttonLabel && onButtonPress && (
        <TouchableBlock
          rounded
          label={buttonLabel}
          disabled={buttonDisabled}
          onPress={onButtonPress}
          style={[styles.button, buttonStyle]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    ...roundedFooterStyle,
    justifyContent: 'center',
    gap: scale(8),
    minHeight: scale(90),
    paddingVertical: scale(12),
  },
  // Enlarged text widens the button instead of breaking its label.
  button: { ...ownSize, alignSelf: 'center', minWidth: scale(168) },
});
