import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale, shadow } from '@/ui/base/scale';
import { Touchable } from '@/ui/controls/Touchable';
import type { IconImage } from '@/ui/icons/drawIcon';
import { GrayCornerCheckmarkIcon, YellowCornerCheckmarkIcon } from '@/ui/icons/fulfillmentIcons';
import { TouchSurface } from '../options/TouchSurface';

/** What both boxes under a product's price need to know. */
export interface BoxState {
  /** The shopper's current mode. */
  isSelected: boolean;
  /** Shows the checkmark: the selected mode, or once the product is in the cart, each mode held there. */
  isTicked: boolean;
  isInCart: boolean;
  /** Nothing can be changed. */
  isLocked: boolean;
  onSelect: () => void;
}

interface Props extends BoxState {
  isUnavailable?: boolean;
  icon: ReactNode;
  title: ReactNode;
  accessibilityLabel: string;
  /** Follows the title in the first row. */
  besideTitle?: ReactNode;
  /** Lets `besideTitle` move under the title instead of being cut. */
  wraps: boolean;
  children?: ReactNode;
}

export const boxIconSize = scale(20);
const checkmarkSize = scale(26);

export function FulfillmentBox({
  isSelected,
  isTicked,
  isInCart,
  isLocked,
  onSelect,
  isUnavailable = false,
  icon,
  title,
  accessibilityLabel,
  besideTitle,
  wraps,
  children,
}: Props) {
  const isOpen = !isLocked && !isUnavailable;
  const select = isOpen && !isSelected ? onSelect : undefined;
  const Checkmark: IconImage = isInCart ? GrayCornerCheckmarkIcon : YellowCornerCheckmarkIcon;
  return (
    <TouchSurface
      onPress={select}
      style={[styles.box, !isInCart && !isUnavailable && shadow, isSelected && !isInCart && styles.selected]}
    >
      <View style={styles.icon}>{icon}</View>
      <View style={styles.lines}>
        <View style={[styles.firstRow, wraps && styles.wrapping]}>
          <Touchable
            accessibilityRole="radio"
            accessibilityLabel={accessibilityLabel}
            aria-selected={isOpen && isSelected}
            disabled={!isOpen}
            // The selected one ignores presses: disabled, it would sound unavailable.
            onPress={() => select?.()}
            style={styles.title}
          >
            {title}
          </Touchable>
          {besideTitle}
        </View>
        {children}
      </View>
      {isTicked && (
        <View testID="checkmark" style={styles.checkmark}>
          <Checkmark width={checkmarkSize} height={checkmarkSize} />
        </View>
      )}
    </TouchSurface>
  );
}

export const boxRowHeight = Math.max(24, scale(24));
const radius = scale(4);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    marginTop: scale(8),
    paddingVertical: scale(10),
    paddingLeft: scale(10),
    paddingRight: scale(30),
    borderWidth: 1,
    borderColor: palette.lighterVoid,
    borderRadius: radius,
    backgroundColor: palette.pure,
  },
  selected: { borderColor: palette.orvaneYellow },
  icon: { justifyContent: 'center', height: boxRowHeight, marginRight: scale(8) },
  lines: { flex: 1 },
  firstRow: { flexDirection: 'row', alignItems: 'center' },
  wrapping: { flexWrap: 'wrap' },
  title: { justifyContent: 'center', minHeight: boxRowHeight, maxWidth: '100%' },
  checkmark: { position: 'absolute', top: -1, right: -1, borderTopRightRadius: radius, overflow: 'hidden' },
});
