import { ScrollView, StyleSheet, View } from 'react-native';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useLastKnown } from '@/core/streams/useLastKnown';
import { FontWeight } from '@/ui/base/fontFaces';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { defaultButtonHeight, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { Touchable } from '@/ui/controls/Touchable';
import { AddedIcon } from '@/ui/icons/fulfillmentIcons';
import { BottomRegularTray } from '@/ui/modals/BottomRegularTray';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import type { DailyPromotion } from '../pricing/ProductPromotionService';
import type { ProductPromotion } from '../pricing/useProductPrices';
import { ProductPricingWithPromoBreakdown, type PromotedProduct } from './ProductPricingWithPromoBreakdown';
import { usePromoCode } from './usePromoCode';

interface Props {
  isVisible: boolean;
  hideTray: () => void;
  /** Called as the shopper leaves for the exclusions page: see `useReopenModalOnRefocus`. */
  onNavigationOut: () => void;
  product: PromotedProduct;
  price: ProductPriceAsyncState;
  activePromotion: DailyPromotion;
  productPromotion?: ProductPromotion;
}

/** The daily promotion, what it does to one product's price, and a button that applies its code to the cart. */
export function ProductPromotionDetailsTray({
  isVisible,
  hideTray,
  onNavigationOut,
  product,
  price,
  activePromotion,
  productPromotion,
}: Props) {
  const { applied, checkingCart, applying, apply } = usePromoCode(activePromotion, isVisible);
  // It stays open while the prices load again.
  const knownPrice = useLastKnown(price.item);
  if (!knownPrice) return null;

  const { promoTitle, promoDescription } = activePromotion;
  const code = activePromotion.promoCode.toUpperCase();
  const openExclusions = () => {
    hideTray();
    onNavigationOut();
    NavigationService.push(Routes.PurchaseTerms());
  };
  return (
    <BottomRegularTray isVisible={isVisible} hideTray={hideTray} accessibilityLabel={promoTitle}>
      <ScrollView contentContainerStyle={styles.column}>
        <View style={styles.heading}>
          <ScaledText accessibilityRole="header" style={styles.title}>
            {promoTitle}
          </ScaledText>
          <ScaledText style={styles.description}>{promoDescription}</ScaledText>
        </View>
        <ProductPricingWithPromoBreakdown
          product={product}
          price={knownPrice}
          productPromotion={productPromotion}
        />
        {checkingCart && <LoadingIndicator visible size="small" style={styles.spinner} />}
        {!checkingCart && applied && <AppliedCode code={code} />}
        {!checkingCart && !applied && (
          <Touchable
            onPress={apply}
            disabled={applying}
            style={[styles.box, styles.apply, applying && styles.applying]}
          >
            <ScaledText style={styles.label}>
              Tap to Apply <ScaledText style={styles.code}>{code}</ScaledText> to the Cart
            </ScaledText>
          </Touchable>
        )}
        <Touchable accessibilityRole="link" onPress={openExclusions} style={styles.exclusions}>
          <ScaledText style={styles.link}>View Promotional Exclusions</ScaledText>
        </Touchable>
      </ScrollView>
    </BottomRegularTray>
  );
}

function AppliedCode({ code }: { code: string }) {
  useAnnouncement(`${code} Applied to Cart`);
  return (
    <View accessible style={[styles.box, styles.applied]}>
      <AddedIcon width={scale(16)} height={scale(16)} />
      <ScaledText style={[styles.label, styles.appliedLabel]}>
        <ScaledText style={styles.code}>{code}</ScaledText> Applied to Cart
      </ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: scale(16) },
  heading: { alignSelf: 'center', gap: scale(4), maxWidth: scale(310) },
  title: { ...typography.title, textAlign: 'center' },
  description: { ...typography.small, textAlign: 'center' },
  spinner: { ...ownSize, height: defaultButtonHeight },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scale(8),
    minHeight: defaultButtonHeight,
    paddingHorizontal: scale(12),
    paddingVertical: scale(8),
    borderRadius: scale(8),
  },
  apply: { backgroundColor: palette.orvaneYellow },
  applying: { opacity: 0.5 },
  applied: {
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: palette.customDarkGreen,
    backgroundColor: palette.customLightGreen,
  },
  label: { ...typography.body, flexShrink: 1, textAlign: 'center' },
  appliedLabel: { color: palette.customDarkGreen },
  code: { fontWeight: FontWeight.Bold, textDecorationLine: 'underline' },
  exclusions: { alignSelf: 'center', marginTop: -scale(8), padding: scale(8) },
  link: {
    ...typography.small,
    textAlign: 'center',
    color: palette.darkBlue,
    textDecorationLine: 'underline',
  },
});
