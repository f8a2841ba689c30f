import { StyleSheet } from 'react-native';
import { of } from 'rxjs';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { FulfillmentActions } from '@/features/fulfillment/addToCart/FulfillmentActions';
import { trackOnScreens } from '@/features/fulfillment/common/trackOnScreens';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { WhiteCartIcon } from '@/ui/icons/fulfillmentIcons';
import { PhoneIcon } from '@/ui/icons/storeIcons';
import type { ProductCardContentProps } from './ProductCardProps';
import type { CardFulfillment } from './useCardFulfillment';

interface Props {
  card: ProductCardContentProps;
  choice: CardFulfillment;
  quantity: number;
  isPurchasable: boolean;
  showsViewInCart: boolean;
  openTray: () => void;
}

/** The action beside a card's price: the screen's own action, a plain button or the add button. */
export function ProductCardAction({
  card,
  choice,
  quantity,
  isPurchasable,
  showsViewInCart,
  openTray,
}: Props) {
  const size = useFontSizeScaleFactor() > 1 ? styles.wide : styles.narrow;
  const { product, price, handlers, maxAvailability, itemSaved, buttonLabel = 'Add to Cart' } = card;
  const { store, fulfillment, fulfillmentOption } = choice;

  const canBeFulfilled = fulfillment || (store?.id && maxAvailability);
  if (card.renderCustomAction && (!card.customProductActionRequiresFulfillment || canBeFulfilled)) {
    return card.renderCustomAction({ product, price, quantity, fulfillmentOption, maxAvailability });
  }

  if (card.saveItemDisabled) {
    const label = itemSaved ? (card.savedItemButtonLabel ?? 'View in Cart') : buttonLabel;
    const select = () => {
      trackOnScreens([EventCategory.ProductList], 'add to cart', product.id);
      handlers.current.onSelect?.(product, quantity);
    };
    const viewInCart = () => {
      trackOnScreens([EventCategory.ProductDetail, EventCategory.ProductList], 'view in cart', product.id);
      NavigationService.navigate(Routes.CartCheckout());
    };
    return (
      <TouchableBlock
        label={label}
        accessibilityLabel={label}
        accessibilityHint={product.productName}
        Icon={showsViewInCart ? WhiteCartIcon : undefined}
        disabled={!isPurchasable}
        onPress={itemSaved ? viewInCart : select}
        style={[styles.plain, size, card.buttonStyle, showsViewInCart && styles.saved]}
        textStyle={[styles.label, card.buttonTextStyle, showsViewInCart && styles.savedLabel]}
      />
    );
  }

  return (
    <FulfillmentActions
      hideQuantityPicker
      product={product}
      quantity={quantity}
      price={price}
      fulfillmentOption={fulfillmentOption}
      fulfillmentStorePhone={store?.phone}
      isLoadingAvailability={card.isLoadingAvailability}
      isFreeGift={card.isFreeGift}
      showViewInCart={showsViewInCart}
      saveItemLabel={buttonLabel}
      ButtonIcon={!isPurchasable && store?.phone ? PhoneIcon : undefined}
      openTray={openTray}
      saveItem={(item) => handlers.current.saveItem?.(item) ?? of(undefined)}
      onItemSaved={(item) => handlers.current.onItemSaved?.(item)}
      style={size}
      buttonStyle={card.buttonStyle}
      buttonTextStyle={card.buttonTextStyle}
    />
  );
}

const styles = StyleSheet.create({
  narrow: { width: scale(133) },
  wide: { width: scale(156) },
  plain: { ...ownSize, paddingHorizontal: scale(6), borderRadius: scale(8) },
  label: { textAlign: 'center' },
  saved: { backgroundColor: palette.orvaneVoid },
  savedLabel: { color: palette.pure },
});
