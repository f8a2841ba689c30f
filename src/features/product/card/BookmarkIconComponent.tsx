import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { generateHitSlop, scale, shadow } from '@/ui/base/scale';
import { IconButton } from '@/ui/controls/IconButton';
import { BookmarkFilledIcon, BookmarkOutlineIcon } from '@/ui/icons/shopIcons';

interface Props {
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  isBookmarked?: boolean;
  /** The icon's size. */
  size?: number;
}

const iconSize = scale(30);
const saveIconHitSlop = generateHitSlop(scale(14));

/** The round button that saves a product for later. */
export function BookmarkIconComponent({
  onPress,
  containerStyle,
  isBookmarked = true,
  size = iconSize,
}: Props) {
  const Bookmark = isBookmarked ? BookmarkFilledIcon : BookmarkOutlineIcon;
  return (
    <IconButton
      accessibilityLabel="Save for later"
      aria-selected={isBookmarked}
      hitSlop={saveIconHitSlop}
      onPress={onPress}
      Icon={<Bookmark width={size} height={size} />}
      style={[styles.circle, containerStyle]}
    />
  );
}

const styles = StyleSheet.create({
  circle: {
    width: scale(44),
    height: scale(44),
    borderRadius: scale(22),
    backgroundColor: palette.pure,
    ...shadow,
  },
});
