/*
 * Lays out its children in a padded row, followed by a small pen button if `onEditPress` is given.
 * The caller's styles come after the defaults, for the box and the pen alike, and so win over
 * them.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { PenDisabledIcon } from '@/ui/icons/checkoutFormIcons';
import { PenIcon } from '@/ui/icons/fulfillmentIcons';

const editIconSize = scale(12);
/**
 * The pen is drawn at only 12 scaled units, so a slop derived from that size widens the area that
 * takes a touch.
 */
const editIconHitSlop = generateHitSlop(editIconSize);

interface Props {
  children: ReactNode;
  /** Without it there is no pen. */
  onEditPress?: () => void;
  /**
   * Concerns the pen alone: it blocks the press and swaps the icon, while the children stay as
   * they are.
   */
  disabled?: boolean;
  /** The pen's label. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  editIconStyle?: StyleProp<ViewStyle>;
}

/** A frame around something that was entered, with a pen to change it. */
export function SummaryEditBox({
  children,
  onEditPress,
  disabled = false,
  accessibilityLabel = 'Edit',
  style,
  editIconStyle,
}: Props) {
  return (
    <View style={[styles.box, style]}>
      {children}
      {onEditPress && (
        <IconButton
          accessibilityLabel={accessibilityLabel}
          disabled={disabled}
          onPress={onEditPress}
          hitSlop={editIconHitSlop}
          Icon={<Icon Image={disabled ? PenDisabledIcon : PenIcon} imageSize={editIconSize} />}
          style={[styles.pen, editIconStyle]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: scale(8),
    borderRadius: scale(4),
    backgroundColor: palette.lightGray,
  },
  pen: { alignSelf: 'flex-start', marginLeft: scale(8), padding: scale(5) },
});
