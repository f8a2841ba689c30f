import type { Store } from '@client/contract/vehicles/store';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import type { StoreWorkingHours } from '@/features/stores/info/storeWorkingHours';
import { useStoreWorkingHours } from '@/features/stores/info/useStoreWorkingHours';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { typography } from '@/ui/base/typography';
import { StorePhone } from './StorePhone';

interface Props {
  store: Store | undefined;
  onCallStore?: () => void;
  isProductAvailable?: boolean;
  textStyle?: StyleProp<TextStyle>;
}

/** Whether a store has the item and when it would be ready, or else whom to call. */
export function StoreAvailability({ store, onCallStore, isProductAvailable = true, textStyle }: Props) {
  const readiness = getReadiness(useStoreWorkingHours(store));
  const style = [typography.small, textStyle];
  if (!store) return <ScaledText style={style}>{isProductAvailable ? readiness : 'Select store'}</ScaledText>;

  const stockWord = isProductAvailable ? 'In stock' : 'Currently out of stock. ';
  const callToOrder = store.phone ? ` Call ${store.phone} to order.` : '';
  return (
    <ScaledText
      accessibilityLabel={`${stockWord} ${isProductAvailable ? readiness : callToOrder}`}
      style={style}
    >
      <ScaledText style={isProductAvailable ? styles.inStock : styles.outOfStock}>{stockWord}</ScaledText>
      {isProductAvailable ? readiness : <StorePhone store={store} onCallStore={onCallStore} />}
    </ScaledText>
  );
}

function getReadiness({ isOpen, isClosingSoon }: StoreWorkingHours): string {
  if (!isOpen) return ' and ready as soon as the store opens. Curbside available.';
  return isClosingSoon
    ? '. Store closes soon. Ready as soon as\nthe store opens. Curbside available.'
    : ' and ready in 30 min at the store. Curbside available.';
}

const styles = StyleSheet.create({
  inStock: { fontWeight: FontWeight.Demi, color: palette.orvaneGreen },
  outOfStock: { fontWeight: FontWeight.Demi, color: palette.orvaneRed },
});
