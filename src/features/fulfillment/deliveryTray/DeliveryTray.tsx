import type { OrderItemWithoutDeliveryInfo, ShipMode } from '@client/contract/commerce/cart';
import type { Fulfillment, StoreFulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { useSelector } from 'react-redux';
import { EMPTY, tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { getDefaultStoreId } from '@/core/store/stores';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';
import { useStore } from '@/features/stores/info/useStore';
import { StoreTray } from '@/features/stores/locator/StoreTray';
import { useAppActions } from '@/ui/base/useAppActions';
import { toPickup } from '../common/cartItemUtils';
import { getPreferredAddressId } from '../common/getPreferredAddressId';
import { ChangeDeliveryMethod } from './ChangeDeliveryMethod';
import { getLabelForTracking } from './deliveryTexts';
import { getUpdateItemsParams } from './getUpdateItemsParams';
import { type DeliverySelectionInputs, useDeliverySelection } from './useDeliverySelection';
import { useStoreChange } from './useStoreChange';

/** The tray's steps. */
export enum DeliveryTrayState {
  ChangeDelivery = 'Change Delivery',
  ChangeStore = 'Change Store',
}

interface Props extends DeliverySelectionInputs {
  orderItems: readonly OrderItemWithoutDeliveryInfo[];
  deliveryTrayState: DeliveryTrayState | undefined;
  setDeliveryTrayState: (state: DeliveryTrayState | undefined) => void;
  suggestedStoreFulfillment?: StoreFulfillment;
  // For home-shipping sections only.
  shipModes?: ShipMode[];
  isLoadingShipModes?: boolean;
  onShipModeChange?: (modeId: string) => void;
}

const deliveryInfoPath = '/o/same-day-delivery';

/** Changes how all items of a cart section are fulfilled: the Fulfillment Method tray, and the store tray behind it. */
export function DeliveryTray({
  deliveryTrayState,
  setDeliveryTrayState,
  suggestedStoreFulfillment,
  shipModes,
  isLoadingShipModes = false,
  onShipModeChange,
  ...inputs
}: Props) {
  const { orderItems } = inputs;
  const selection = useDeliverySelection(inputs);
  const { method, shipModeId } = selection;
  const { displayedStore, storeRecord, pickup } = usePickupStore(orderItems, suggestedStoreFulfillment);
  const addressId = useSelector(getPreferredAddressId);
  const { createAndExecuteAppAction } = useAppActions();
  const [run, isApplying] = useTask();

  const getUpdates = (storeFulfillment?: Fulfillment) =>
    getUpdateItemsParams(method, orderItems, storeFulfillment, selection.offer.deliveryEstimate, addressId);
  const storeChange = useStoreChange(getUpdates, displayedStore?.storeId);

  // A late response must not close the tray that the shopper has opened meanwhile.
  const closeTray = useStableCallback((tray: DeliveryTrayState) => {
    if (tray === deliveryTrayState) setDeliveryTrayState(undefined);
  });
  const close = () => closeTray(DeliveryTrayState.ChangeDelivery);
  const showStoreTray = () => setDeliveryTrayState(DeliveryTrayState.ChangeStore);
  const needsStore = method === FulfillmentMode.StorePickup && !pickup;

  const sendSelection = () => {
    const shipMode = shipModes?.find(({ modeId }) => modeId === shipModeId);
    AnalyticsService.trackGAEvent({
      category: EventCategory.CartAndCheckout,
      action: 'change fulfillment method',
      label: getLabelForTracking(method, shipMode),
    });
    const updates = getUpdates(pickup);
    if (updates.length > 0) {
      const changesShipMode = method === FulfillmentMode.HomeShipping && shipModeId;
      // Sent before the cart reloads, whose requests are queued, so that the cart has the new mode's price.
      const update$ = APIClient.cart
        .updateItems(updates)
        .pipe(tap(() => changesShipMode && onShipModeChange?.(shipModeId)));
      return CartService.changeLines(update$, { forceLock: true });
    }
    if (needsStore) showStoreTray();
    else logger.error('Missing update items params');
    return EMPTY;
  };
  const updateDelivery = () =>
    run(sendSelection, {
      next: close,
      error: () => {
        ToastService.showErrorToast(
          'Oops, an error occured while trying to update your delivery information',
        );
        close();
      },
    });

  return (
    <>
      <ChangeDeliveryMethod
        {...selection.offer}
        isVisible={deliveryTrayState === DeliveryTrayState.ChangeDelivery}
        orderItems={orderItems}
        selectedDeliveryMethod={method}
        selectedStandardDeliveryMode={shipModeId}
        displayedStore={displayedStore}
        shipModes={shipModes}
        isLoadingEstimate={selection.isLoadingEstimate}
        isLoadingShipModes={isLoadingShipModes}
        isUpdatingItems={isApplying || storeChange.isChangingStore}
        primaryButtonLabel={needsStore ? 'Select Store' : 'Change'}
        primaryButtonDisabled={selection.isUnchanged}
        secondaryButtonLabel="Learn More About Delivery Options"
        onRadioButtonPress={selection.choose}
        showStoreTray={showStoreTray}
        onZipCodeUpdate={close}
        updateDelivery={updateDelivery}
        navigateToDeliveryInfoPage={() => {
          close();
          createAndExecuteAppAction(deliveryInfoPath);
        }}
        onClose={close}
      />
      <StoreTray
        isVisible={deliveryTrayState === DeliveryTrayState.ChangeStore}
        hideTray={() => closeTray(DeliveryTrayState.ChangeStore)}
        selectedStore={storeRecord}
        selectStore={storeChange.selectStore}
        goToStoreLocator={storeChange.goToStoreLocator}
      />
    </>
  );
}

/** The store that the tray shows, and the pickup that its button would apply. */
function usePickupStore([firstItem]: Props['orderItems'], suggested?: StoreFulfillment) {
  const defaultStoreId = useSelector(getDefaultStoreId) ?? undefined;
  const held = firstItem?.fulfillment;
  const cartStore = held?.mode === FulfillmentMode.StorePickup ? held.options : suggested?.options;
  const { data: storeRecord } = useStore(cartStore?.storeId ?? defaultStoreId);
  const pickupStoreId = suggested?.options.storeId ?? defaultStoreId;
  return {
    storeRecord,
    displayedStore: cartStore ?? (storeRecord && { storeId: storeRecord.id, address: storeRecord.address }),
    pickup: pickupStoreId ? toPickup(pickupStoreId) : undefined,
  };
}
