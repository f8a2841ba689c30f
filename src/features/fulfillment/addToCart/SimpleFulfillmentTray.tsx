/*
 * Loads the messages of one item's product and, once they say it is buyable, shows the ways to
 * fulfill the item. The outer component keeps the tray's frame, the loading state and the saving
 * overlay, and hands the remaining props to `Options`, which treats a product and a cart line
 * differently. A pick travels up through `onFulfillmentOptionChange` and isn't stored here, so
 * what looks selected depends on the `fulfillmentOption` that the caller passes back.
 */
import type { Product, ProductDeliveryInfo } from '@client/contract/catalog/product';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { of } from 'rxjs';
import { ProductService } from '@/core/catalog/ProductService';
import { getProductId, isOrderItem } from '@/core/orders/cartLines';
import { useLoaded } from '@/core/streams/useLoaded';
import { useIsKeyboardShown } from '@/platform/system/useIsKeyboardShown';
import { palette } from '@/ui/base/palette';
import { scale, shadow } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { ORVIconGray } from '@/ui/icons/brandMarks';
import { YellowCornerCheckmarkIcon } from '@/ui/icons/fulfillmentIcons';
import { BottomRegularTray } from '@/ui/modals/BottomRegularTray';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { isSameDayDelivery } from '../common/cartItemUtils';
import type { FulfillmentOption } from '../common/FulfillmentOption';
import { hasSameDayDelivery } from '../common/sameDayDeliveryUtils';
import { TrayContent } from '../common/TrayContent';
import type { StockedItem } from '../common/useAvailability';
import { FulfillmentButton, optionIconSize } from '../options/FulfillmentButton';
import { SameDayDelivery } from '../options/SameDayDelivery';
import { SimpleFulfillmentTrayStorePickup } from '../options/SimpleFulfillmentTrayStorePickup';
import { NotBuyableMessage } from './NotBuyableMessage';
import { StandardDelivery } from './StandardDelivery';

interface OptionsProps {
  /** A product, for which a store is chosen, or a cart line, which may change its mode too. */
  item: StockedItem & Pick<Product, 'storePickable' | 'shippable' | 'factoryDirectOrder'>;
  /**
   * Counts as 1 when left out.
   */
  quantity?: number;
  sddZip?: string;
  deliveryInfo?: ProductDeliveryInfo;
  fulfillmentOption?: FulfillmentOption;
  onFulfillmentOptionChange: (option: FulfillmentOption) => void;
  hideTray: () => void;
  /** A store must also cover what the cart already holds for pickup there. */
  shouldUseQuantitiesInCart?: boolean;
}

interface Props extends OptionsProps {
  isVisible: boolean;
  onTrayHide?: () => void;
  /**
   * While true, a tinted overlay with a spinner covers the options, which stay mounted beneath it.
   */
  isSavingItem?: boolean;
}

/** The tray in which the shopper changes how one item is fulfilled. It reports the choice; the caller saves it. */
export function SimpleFulfillmentTray({ isVisible, onTrayHide, isSavingItem = false, ...options }: Props) {
  // These three are read without being taken out of `options`, because `Options` needs them as
  // well.
  const { item, deliveryInfo, hideTray } = options;
  // Half of this height caps the tray while the keyboard is up; otherwise no cap is set here.
  const { height } = useWindowDimensions();
  const isKeyboardShown = useIsKeyboardShown();
  const { data: messages, loading } = useLoaded(
    (id) => ProductService.getProductSpecificMessagesSafe(of(id)),
    getProductId(item),
  );

  // Loading is checked first: until the messages arrive, `messages?.buyable` is undefined and a
  // buyable product would briefly show as not buyable.
  const renderOptions = () => {
    if (loading) {
      return (
        <View style={styles.loading}>
          <LoadingIndicator visible />
        </View>
      );
    }
    // One way is enough. An item that can be neither picked up nor shipped still passes if its
    // delivery info has same-day delivery.
    const isOffered = item.storePickable || item.shippable || hasSameDayDelivery(deliveryInfo);
    // If loading ends without messages, `buyable` is undefined and the shopper gets the
    // not-buyable message.
    return messages?.buyable && isOffered ? <Options {...options} /> : <NotBuyableMessage />;
  };
  return (
    <BottomRegularTray
      isVisible={isVisible}
      hideTray={hideTray}
      onTrayHide={onTrayHide}
      title={isOrderItem(item) ? 'Fulfillment Method' : 'Select Your Store'}
      withKeyboardAvoidingView
      style={isKeyboardShown && { maxHeight: height / 2 }}
      headerStyle={styles.header}
      contentStyle={styles.content}
    >
      <TrayContent isVisible={isVisible}>
        <ScrollView keyboardShouldPersistTaps="handled">{renderOptions()}</ScrollView>
        {isSavingItem && (
          <View style={[StyleSheet.absoluteFill, styles.saving]}>
            <LoadingIndicator visible />
          </View>
        )}
      </TrayContent>
    </BottomRegularTray>
  );
}

/**
 * `choice` collects what is left of the props, the current option and its change callback, for
 * whichever buttons are shown. A pickable product gets pickup alone. A pickable, shippable cart
 * line held for pickup gets pickup, a divider and shipping. A shippable same-day line gets
 * same-day delivery and shipping, without a divider.
 */
function Options({
  item,
  quantity = 1,
  sddZip,
  deliveryInfo,
  hideTray,
  shouldUseQuantitiesInCart,
  ...choice
}: OptionsProps) {
  // Undefined for a product, which thereby gets neither the same-day nor the shipping button
  // below.
  const cartLine = isOrderItem(item) ? item : undefined;
  // Set just for a line already in same-day mode; it then takes the place of pickup and of the
  // "Same Day Unavailable" button.
  const sameDayLine = cartLine && isSameDayDelivery(cartLine) ? cartLine : undefined;
  const showsPickup = !sameDayLine && item.storePickable;
  // Shared by same-day delivery and shipping, so that a selected button looks alike in both.
  const look = { CheckmarkIcon: YellowCornerCheckmarkIcon, selectedStyle: styles.selected };
  return (
    <>
      {!sameDayLine && !item.storePickable && (
        <FulfillmentButton
          disabled
          label="Same Day Unavailable"
          icon={<Icon Image={ORVIconGray} imageSize={optionIconSize} />}
        />
      )}
      {showsPickup && (
        <SimpleFulfillmentTrayStorePickup
          {...choice}
          item={item}
          quantity={quantity}
          hideTray={hideTray}
          shouldUseQuantitiesInCart={shouldUseQuantitiesInCart}
        />
      )}
      {sameDayLine && (
        <SameDayDelivery
          {...choice}
          {...look}
          orderItem={sameDayLine}
          quantity={quantity}
          sddZip={sddZip}
          deliveryInfo={deliveryInfo}
        />
      )}
      {cartLine?.shippable && (
        <>
          {showsPickup && <View style={styles.line} />}
          <StandardDelivery {...choice} {...look} item={item} />
        </>
      )}
    </>
  );
}

/**
 * `loading` reserves a fixed height, so the tray has room for the spinner before there are options
 * to give it a size. The header's `zIndex` keeps its shadow above the content that follows it.
 */
const styles = StyleSheet.create({
  header: {
    ...shadow,
    zIndex: 1,
    paddingBottom: scale(12),
    borderTopLeftRadius: scale(8),
    borderTopRightRadius: scale(8),
    backgroundColor: palette.slightGray,
  },
  content: { paddingHorizontal: 0 },
  loading: { height: scale(188) },
  saving: { backgroundColor: palette.semiTransparent },
  selected: { borderColor: palette.black },
  line: { height: 1, backgroundColor: palette.gray },
});
