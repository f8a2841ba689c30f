/*
 * Turns a product, a quantity and a fulfillment choice into one button and carries out what that
 * button says. `getAction` picks the label and the press anew on each render. For a complete
 * choice the press leads through `add` to `useItemSaving`, whose status then makes the button busy
 * or puts a short result in its place. A success reaches `onItemSaved` directly, or by way of the
 * store prompt if a store other than the default was picked. A failure opens a dialog, unless the
 * save was cancelled.
 */
import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { CancelError } from '@client/contract/errors/CancelError';
import { ItemNotShippableError } from '@client/contract/errors/typedErrors';
import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import type { Observable } from 'rxjs';
import { callPhone } from '@/core/actions/contactUtils';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getDefaultStoreId, getIsDefaultStoreLoading } from '@/core/store/stores';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import type { IconImage } from '@/ui/icons/drawIcon';
import { WhiteCartIcon } from '@/ui/icons/fulfillmentIcons';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import type { FulfillmentOption } from '../common/FulfillmentOption';
import { toCartItemFulfillment } from '../common/fulfillmentUtils';
import { trackOnScreens } from '../common/trackOnScreens';
import { CustomerServiceMessage } from './CustomerServiceMessage';
import { FulfillmentActionButton, SaveResult } from './FulfillmentActionButton';
import { ProductQuantityPicker } from './ProductQuantityPicker';
import { useChangeStorePrompt } from './useChangeStorePrompt';
import { useItemSaving } from './useItemSaving';

/**
 * The part of a product that the row itself reads. A caller can pass a richer type and gets that
 * same type back in `saveItem` and `onItemSaved`.
 */
type Sellable = Pick<ProductWithOldPrice, 'id' | 'storePickable' | 'shippable'> & { productName?: string };

export interface ItemToSave<Product = ProductWithOldPrice> {
  product: Product;
  quantity: number;
  fulfillment: Fulfillment;
  price: ProductPriceAsyncState;
}

interface Props<Product> {
  product: Product;
  fulfillmentOption: FulfillmentOption;
  /** Offered as "Call Store" for a product that can't be bought in the app. */
  fulfillmentStorePhone?: string;
  isLoadingAvailability?: boolean;
  isFreeGift?: boolean;
  /** Opens the tray in which the shopper picks a store. */
  openTray?: () => void;
  quantity: number;
  hideQuantityPicker?: boolean;
  onQuantityChange?: (quantity: number) => void;
  saveItemLabel?: string;
  savedItemLabel?: string;
  /** Adds the item to the cart or a bundle. A value means success. */
  saveItem: (item: ItemToSave<Product>) => Observable<unknown>;
  /** After a pickup at another store than the default one, this waits until the store prompt has gone. */
  onItemSaved?: (item: ItemToSave<Product>) => void;
  price: ProductPriceAsyncState;
  /**
   * Comes before every other action and also locks the quantity.
   */
  showViewInCart?: boolean;
  style?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  ButtonIcon?: IconImage;
}

const { CartAndCheckout, ProductDetail, ProductList } = EventCategory;

const getErrorTitle = (error: unknown) =>
  error instanceof ItemNotShippableError
    ? 'Home Shipping Unavailable'
    : "We're sorry, this item is not available at this time.";

/**
 * Exported through `memo`, whose typing would lose the type parameter. The cast at the export
 * restores it, so `Product` is still inferred for each caller.
 */
function FulfillmentActionsRow<Product extends Sellable>({
  product,
  fulfillmentOption,
  fulfillmentStorePhone,
  isLoadingAvailability = false,
  isFreeGift = false,
  openTray,
  quantity,
  hideQuantityPicker = false,
  onQuantityChange,
  saveItemLabel = 'Add to Cart',
  savedItemLabel = 'Added',
  saveItem,
  onItemSaved,
  price,
  showViewInCart = false,
  style,
  buttonStyle,
  buttonTextStyle,
  ButtonIcon,
}: Props<Product>) {
  const defaultStoreId = useSelector(getDefaultStoreId);
  // Waiting for the default store also blocks the button, since `onSaved` compares the picked
  // store with it.
  const isLoading = useSelector(getIsDefaultStoreLoading) || isLoadingAvailability;
  const [save, status] = useItemSaving(product.id);
  // The dialogs are mounted only while they are needed: a list has many of these rows.
  const [failure, setFailure] = useState<{ title: string; isVisible: boolean }>();
  const [askToChangeStore, changeStorePrompt] = useChangeStorePrompt();
  // The report can come long after the press, so it goes to the `onItemSaved` of the latest
  // render.
  const reportSaved = useStableCallback((item: ItemToSave<Product>) => onItemSaved?.(item));

  const add = (fulfillment: Fulfillment) => {
    // Fixed at the press: a later change of quantity or product doesn't alter the item being saved
    // and reported.
    const item = { product, quantity, fulfillment, price };
    save({
      // Tracking happens inside `start`, so a repeated press that is dropped during a save isn't
      // counted.
      start: () => {
        trackOnScreens([ProductDetail, CartAndCheckout], 'add to cart', product.id);
        return saveItem(item);
      },
      onSaved: () => {
        // False for anything but a pickup, so a shipped item is reported at once. With '8968' as
        // the default, a pickup there is reported at once too, while one at '7' asks first.
        // Without a default store, any picked store differs from it and leads to the question.
        const storeId = fulfillment.mode === FulfillmentMode.StorePickup && fulfillment.options.storeId;
        if (storeId && storeId !== defaultStoreId) askToChangeStore(storeId, () => reportSaved(item));
        else reportSaved(item);
      },
      onFailed: (error) => {
        // The session has ended, which the app tells. The dialog would come up when the shopper returns from signing in.
        if (!(error instanceof CancelError)) setFailure({ title: getErrorTitle(error), isVisible: true });
      },
    });
  };
  const viewInCart = () => {
    trackOnScreens([ProductDetail, ProductList], 'view in cart', product.id);
    NavigationService.navigate(Routes.CartCheckout());
  };

  // The order decides: an item shown as in the cart comes first, then a complete choice, then a
  // store to pick, then a phone to call. When none of these applies, the label stays but there is
  // no `onPress`.
  const getAction = (): { label: string; onPress?: () => void } => {
    if (showViewInCart) return { label: 'View in Cart', onPress: viewInCart };
    const fulfillment = toCartItemFulfillment(fulfillmentOption);
    if (fulfillment) return { label: saveItemLabel, onPress: () => add(fulfillment) };
    // Keeps "Select Store" and "Call Store" from showing before loading has ended, and from
    // showing at all for a free gift. Only the wording changes, not what the press does.
    const labelled = (label: string) => (isLoading || isFreeGift ? saveItemLabel : label);
    if (product.storePickable) return { label: labelled('Select Store'), onPress: () => openTray?.() };
    if (!fulfillmentStorePhone) return { label: saveItemLabel };
    return { label: labelled('Call Store'), onPress: () => callPhone(fulfillmentStorePhone) };
  };
  const action = getAction();
  // Stable, so that the button of a recycled card doesn't render again.
  const press = useStableCallback(() => action.onPress?.());
  // The statuses 'added' and 'failed' need no place here, because `SaveResult` then replaces the
  // button.
  const isBusy = isLoading || status === 'saving';
  // A phone number is enough to enable the button for a product that can be neither picked up nor
  // shipped.
  const isOffered = product.storePickable || product.shippable || !!fulfillmentStorePhone;

  return (
    <View style={[styles.row, style]}>
      {!hideQuantityPicker && (
        <ProductQuantityPicker
          quantity={quantity}
          disabled={showViewInCart}
          onChange={(value) => onQuantityChange?.(value)}
        />
      )}
      {status === 'added' || status === 'failed' ? (
        <SaveResult hasFailed={status === 'failed'} savedItemLabel={savedItemLabel} style={buttonStyle} />
      ) : (
        <FulfillmentActionButton
          label={action.label}
          accessibilityHint={product.productName}
          onPress={press}
          Image={showViewInCart ? WhiteCartIcon : ButtonIcon}
          isDark={showViewInCart}
          isLoading={isBusy}
          disabled={isBusy || !isOffered}
          style={buttonStyle}
          textStyle={buttonTextStyle}
        />
      )}
      {failure && (
        <InformativeModal
          {...failure}
          message={<CustomerServiceMessage />}
          onClose={() => setFailure({ ...failure, isVisible: false })}
          modalDidHide={() => setFailure(undefined)}
        />
      )}
      {changeStorePrompt}
    </View>
  );
}

/** The row under a product that turns the shopper's choice into an item in the cart or a bundle. */
export const FulfillmentActions = memo(FulfillmentActionsRow) as typeof FulfillmentActionsRow;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: scale(12),
    borderBottomLeftRadius: scale(8),
    borderBottomRightRadius: scale(8),
    backgroundColor: palette.pure,
  },
});
