import type { OrderItemWithoutDeliveryInfo, ShipMode } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useIsKeyboardShown } from '@/platform/system/useIsKeyboardShown';
import { ownSize } from '@/ui/base/ownSize';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { Divider } from '@/ui/display/Divider';
import { BottomRegularTray } from '@/ui/modals/BottomRegularTray';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { createScroller, ScrollerContext } from '@/ui/screen/ScreenLayout';
import { TrayContent } from '../common/TrayContent';
import { ChoiceText, EditButton, MethodChoice } from './MethodChoice';
import { SameDayDeliveryOption, type SameDayOffer } from './SameDayDeliveryOption';
import { StandardDeliveryChoices } from './StandardDeliveryChoices';

interface ChoicesProps extends SameDayOffer {
  orderItems: readonly OrderItemWithoutDeliveryInfo[];
  selectedDeliveryMethod: FulfillmentMode;
  selectedStandardDeliveryMode?: string;
  displayedStore?: { storeId: string; address: string };
  shipModes?: ShipMode[];
  isLoadingEstimate: boolean;
  isUpdatingItems: boolean;
  onRadioButtonPress: (method: FulfillmentMode, shipModeId?: string) => void;
  showStoreTray: () => void;
  onZipCodeUpdate: () => void;
}

interface Props extends ChoicesProps {
  isVisible: boolean;
  isLoadingShipModes: boolean;
  primaryButtonLabel: string;
  primaryButtonDisabled: boolean;
  secondaryButtonLabel: string;
  updateDelivery: () => void;
  navigateToDeliveryInfoPage: () => void;
  onClose: () => void;
}

/** The cart's Fulfillment Method tray. It shows and reports; `DeliveryTray` holds the selection and saves it. */
export function ChangeDeliveryMethod({
  isVisible,
  isLoadingShipModes,
  primaryButtonLabel,
  primaryButtonDisabled,
  secondaryButtonLabel,
  updateDelivery,
  navigateToDeliveryInfoPage,
  onClose,
  ...choices
}: Props) {
  const { isUpdatingItems } = choices;
  const { height } = useWindowDimensions();
  // Above the keyboard there is room for the ZIP code form only, which has buttons of its own.
  const isTyping = useIsKeyboardShown();
  const [scroller] = useState(createScroller);

  return (
    <BottomRegularTray
      isVisible={isVisible}
      hideTray={onClose}
      title="Fulfillment Method"
      withKeyboardAvoidingView
      style={isTyping && { maxHeight: height / 2 }}
    >
      <TrayContent isVisible={isVisible}>
        <Divider />
        {isLoadingShipModes ? (
          <View style={styles.loading}>
            <LoadingIndicator visible />
          </View>
        ) : (
          <ScrollView
            ref={scroller.body}
            onLayout={() => scroller.resizes$.next()}
            keyboardShouldPersistTaps="handled"
            alwaysBounceVertical={false}
          >
            <ScrollerContext value={scroller}>
              <Choices {...choices} />
            </ScrollerContext>
          </ScrollView>
        )}
        {!isTyping && (
          <>
            <Divider />
            <TouchableBlock
              label={primaryButtonLabel}
              accessibilityLabel={primaryButtonLabel}
              disabled={primaryButtonDisabled || isUpdatingItems || isLoadingShipModes}
              isLoading={isUpdatingItems}
              onPress={updateDelivery}
              style={styles.primary}
            />
            <TextButton
              accessibilityLabel={secondaryButtonLabel}
              disabled={isUpdatingItems}
              onPress={navigateToDeliveryInfoPage}
              style={styles.link}
              textStyle={styles.linkText}
            >
              {secondaryButtonLabel}
            </TextButton>
          </>
        )}
      </TrayContent>
    </BottomRegularTray>
  );
}

function Choices({
  orderItems,
  selectedDeliveryMethod: method,
  selectedStandardDeliveryMode,
  displayedStore,
  shipModes,
  isLoadingEstimate,
  isUpdatingItems,
  onRadioButtonPress,
  showStoreTray,
  onZipCodeUpdate,
  ...offer
}: ChoicesProps) {
  return (
    <>
      <MethodChoice
        label="Store Pickup & Curbside - Free"
        selected={method === FulfillmentMode.StorePickup}
        disabled={isUpdatingItems}
        onPress={() => onRadioButtonPress(FulfillmentMode.StorePickup)}
      >
        {displayedStore ? (
          <EditButton text={displayedStore.address} hint="Changes the store" onPress={showStoreTray} />
        ) : (
          <ChoiceText isError text="No Store Selected" />
        )}
      </MethodChoice>
      <Divider />
      <SameDayDeliveryOption
        {...offer}
        orderItems={orderItems}
        selected={method === FulfillmentMode.SameDayDelivery}
        isLoading={isLoadingEstimate}
        onPress={() => onRadioButtonPress(FulfillmentMode.SameDayDelivery)}
        onZipCodeUpdate={onZipCodeUpdate}
      />
      <StandardDeliveryChoices
        isShippable={orderItems.every(({ shippable }) => shippable)}
        shipModes={shipModes}
        selected={method === FulfillmentMode.HomeShipping}
        selectedModeId={selectedStandardDeliveryMode}
        isUpdatingItems={isUpdatingItems}
        onPress={(modeId) => onRadioButtonPress(FulfillmentMode.HomeShipping, modeId)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  loading: { height: scale(216) },
  primary: { ...ownSize, marginTop: scale(16), borderRadius: scale(8) },
  link: { justifyContent: 'center', minHeight: scale(44), marginTop: scale(4) },
  linkText: { ...typography.smallDemi, textAlign: 'center', textDecorationLine: 'underline' },
});
