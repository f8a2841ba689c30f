import { useState } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { BaseProductPricing } from './BaseProductPricing';
import { CoreProductPricing } from './CoreProductPricing';

interface Props {
  price: ProductPriceAsyncState;
  maxFontSizeScaleFactor?: number;
  /** Puts the core charge below its label. */
  conciseCorePrice?: boolean;
  showPriceEachLabel?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The price block of a product card: the price, and the core charge below it. */
export function ProductPricing({ price, conciseCorePrice, style, ...rest }: Props) {
  // The product rather than a boolean, so that a recycled card doesn't explain another product's charge.
  const [explainedId, setExplainedId] = useState<string>();
  if (explainedId && explainedId !== price.id) setExplainedId(undefined);
  const setModalVisible = (isVisible: boolean) => setExplainedId(isVisible ? price.id : undefined);

  // A browser can't merge the block into one element; there the core charge line is the button.
  const isOneButton = !!price.item?.corePrice && Platform.OS !== 'web';
  const asButton: ViewProps = {
    accessible: true,
    accessibilityRole: 'button',
    accessibilityHint: 'Press for more information about core charges',
    // A double tap: Android sends it as an action, and an iPhone as a tap.
    accessibilityActions: [{ name: 'activate' }],
    onAccessibilityAction: () => setModalVisible(true),
    onAccessibilityTap: () => setModalVisible(true),
  };
  return (
    <View {...(isOneButton && asButton)} style={[styles.column, style]}>
      <BaseProductPricing {...rest} price={price} accessible={!isOneButton} />
      <CoreProductPricing
        price={price}
        concise={conciseCorePrice}
        coreChargeModalVisible={explainedId === price.id}
        setCoreChargeModalVisible={setModalVisible}
      />
    </View>
  );
}

const styles = StyleSheet.create({ column: { justifyContent: 'space-between' } });
