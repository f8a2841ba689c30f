import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { of } from 'rxjs';
import type { OilBundleItem } from '@/core/navigation/routeParams';
import { ProductCard, type ProductCardProps } from '@/features/product/card/ProductCard';
import { getPickupStoreId } from '@/features/productList/results/CollectionItem';
import { useStore } from '@/features/stores/info/useStore';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { isFreeGift } from './calculateTotalPrice';

interface Props extends Omit<ProductCardProps, 'saveItem' | 'onSelect'> {
  /** The add-on's line, while it is in the bundle. */
  line?: OilBundleItem;
  /** Keeps the add button after a press until it has asked whether to make the pickup store the default one. */
  waitsForStorePrompt: boolean;
  onAdd: (line: OilBundleItem) => void;
  onRemove: (product: ProductCardProps['product']) => void;
}

/** The card of an add-on or a free gift, which toggles between adding it to the bundle and removing it. */
export function AddonCard({ line, waitsForStorePrompt, onAdd, onRemove, onItemSaved, ...card }: Props) {
  // The prompt belongs to the add button, and would disappear with it.
  const [isAdding, setIsAdding] = useState(false);
  // A line keeps its store when the step's store changes.
  const { data: lineStore } = useStore(getPickupStoreId(line));
  const isGift = isFreeGift(card.product);
  const look = (line && !isAdding && looks.chosen) || (isGift ? looks.gift : undefined);
  return (
    <ProductCard
      {...card}
      {...(lineStore && { fulfillmentStore: lineStore, availableInStore: true })}
      {...look}
      isFreeGift={isGift}
      previouslySelectedFulfillment={line?.fulfillment}
      style={[styles.card, line && styles.chosenCard]}
      saveItem={(item) => {
        setIsAdding(waitsForStorePrompt);
        onAdd(item);
        return of(undefined);
      }}
      onItemSaved={(item) => {
        setIsAdding(false);
        onItemSaved?.(item);
      }}
      onSelect={onRemove}
    />
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: scale(2), borderColor: palette.pure },
  chosenCard: { borderColor: palette.orvaneYellow },
  giftButton: { backgroundColor: palette.orvaneVoid },
  giftLabel: { color: palette.pure },
  removeButton: { borderWidth: 1, borderColor: palette.grayer, backgroundColor: palette.pure },
  removeLabel: { color: palette.mediumVoid },
});

const looks = {
  gift: {
    buttonLabel: 'Select Free Gift',
    buttonStyle: styles.giftButton,
    buttonTextStyle: styles.giftLabel,
  },
  chosen: {
    saveItemDisabled: true,
    buttonLabel: 'Remove',
    buttonStyle: styles.removeButton,
    buttonTextStyle: styles.removeLabel,
  },
};
