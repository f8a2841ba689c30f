import { StyleSheet, View } from 'react-native';
import type { OilBundleItem } from '@/core/navigation/routeParams';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { RemoveAddonIcon } from '@/ui/icons/oilBundleIcons';
import { OilBundleBuilderCard } from './OilBundleBuilderCard';

interface Props {
  product: OilBundleItem['product'];
  showMoreDetails: () => void;
  onRemove: () => void;
}

const removeIconSize = scale(24);
const removeIconHitSlop = generateHitSlop(removeIconSize / 2);

/** An add-on's card, with a remove button over its corner. */
export function ReviewAddonRow({ product, showMoreDetails, onRemove }: Props) {
  return (
    <View>
      <OilBundleBuilderCard
        product={product}
        showMoreDetails={showMoreDetails}
        productNameStyle={styles.name}
      />
      <IconButton
        accessibilityLabel={`Remove Item ${product.manufacturerName} ${product.productName}`}
        onPress={onRemove}
        hitSlop={removeIconHitSlop}
        Icon={<Icon Image={RemoveAddonIcon} imageSize={removeIconSize} />}
        style={styles.remove}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  name: { marginRight: scale(32) },
  remove: { position: 'absolute', top: scale(16), right: scale(20) },
});
