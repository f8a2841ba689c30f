import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { getPartialOrderItems } from '@/core/store/cart';
import type { RootState } from '@/core/store/RootState';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { ProductDefaultFulfillment } from '@/features/fulfillment/addToCart/ProductDefaultFulfillment';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { ProductPricing } from '../pricing/ProductPricing';
import { BookmarkIconComponent } from './BookmarkIconComponent';
import { ProductCardAction } from './ProductCardAction';
import type { ProductCardContentProps } from './ProductCardProps';
import { useCardFulfillment } from './useCardFulfillment';

/** The lower half of a card: the fulfillment choice, the price and the action. */
export function ProductCardPurchase({
  card,
  isPurchasable,
}: {
  card: ProductCardContentProps;
  isPurchasable: boolean;
}) {
  const { product, handlers, defaultQuantity: quantity = 1, itemSaved = false, showViewInCart = true } = card;
  const showsViewInCart = itemSaved && showViewInCart;
  const choice = useCardFulfillment(card, quantity);
  const itemsInCart = useSelector(
    (state: RootState) => getPartialOrderItems(state).filter(({ productId }) => productId === product.id),
    shallowEqual,
  );
  // The fulfillment choice is half of the card and alike for most products. With these two props stable, a recycled
  // card doesn't render it again.
  const openTray = useStableCallback(() => handlers.current.openTray?.(product, quantity));
  const { shippable, storePickable, factoryDirectOrder } = product;
  const ways = useMemo(
    () => ({ shippable, storePickable, factoryDirectOrder }),
    [shippable, storePickable, factoryDirectOrder],
  );

  return (
    <>
      {!card.hideFulfillment && isPurchasable && (
        <ProductDefaultFulfillment
          product={ways}
          selectedFulfillmentOption={choice.fulfillmentOption}
          setSelectedFulfillmentMethod={choice.setMethod}
          disableOptions={card.saveItemDisabled || showsViewInCart}
          disableFulfillmentChange={showsViewInCart}
          openTray={openTray}
          fulfillmentStore={card.fulfillmentStore}
          availableInStore={card.availableInStore}
          nearestStoreWithAvailability={card.nearestStoreWithAvailability}
          isLoadingAvailability={card.isLoadingAvailability}
          itemsInCartForProduct={itemsInCart}
          additionalNearStoreInstockLabel={card.additionalNearStoreInstockLabel}
        />
      )}
      <View style={styles.row}>
        <View style={styles.price}>{!card.isFreeGift && <CardPrice card={card} />}</View>
        {card.hasBookmark && (
          <BookmarkIconComponent
            size={scale(22)}
            onPress={() => handlers.current.onBookmarkIconPress?.(product.id)}
            containerStyle={styles.bookmark}
          />
        )}
        {!card.hideActions && (
          <ProductCardAction
            card={card}
            choice={choice}
            quantity={quantity}
            isPurchasable={isPurchasable}
            showsViewInCart={showsViewInCart}
            openTray={openTray}
          />
        )}
      </View>
    </>
  );
}

function CardPrice({ card }: { card: ProductCardContentProps }) {
  const isTextEnlarged = useFontSizeScaleFactor() > 1;
  if (card.isIncludedInBundlePrice) return <ScaledText style={typography.title}>Included</ScaledText>;
  return (
    <ProductPricing
      price={card.price}
      conciseCorePrice={isTextEnlarged}
      maxFontSizeScaleFactor={card.maxPriceFontScaleFactor}
      showPriceEachLabel={card.showPriceEachLabel}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  price: { flex: 1, marginRight: scale(8) },
  bookmark: { width: scale(32), height: scale(32), marginRight: scale(16) },
});
