import { generateHitSlop, scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { MapIcon, UnorderedListIcon } from '@/ui/icons/mapIcons';

const storeViewButtonHitSlop = generateHitSlop(scale(44));

interface Props {
  onPress: () => void;
  /** True while the list is shown: icon and label name the other view. */
  withMapIcon: boolean;
}

/** Switches the store locator between list and map. */
export const StoreViewButton = ({ onPress, withMapIcon }: Props) => (
  <IconButton
    accessibilityLabel={withMapIcon ? 'Show stores on a map' : 'Show stores in a list'}
    hitSlop={storeViewButtonHitSlop}
    onPress={onPress}
    Icon={<Icon Image={withMapIcon ? MapIcon : UnorderedListIcon} />}
  />
);
