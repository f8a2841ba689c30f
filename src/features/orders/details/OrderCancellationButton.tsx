import type { BaseOrderDetails } from '@client/contract/commerce/order';
import {
  CanceledOrderType,
  type CancellationReason,
  OrderStatusLabel,
} from '@client/contract/commerce/orderEnums';
import { mayHaveWorked } from '@client/core/streams/isRefusal';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { scale } from '@/ui/base/scale';
import { useAppActions } from '@/ui/base/useAppActions';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CloseButton } from '@/ui/controls/CloseButton';
import { Divider } from '@/ui/display/Divider';
import { Dialog } from '@/ui/modals/Dialog';
import { useAfterHiding } from '@/ui/modals/useAfterHiding';
import { getErrorModalState, helpDeskArticle, ModalState } from './cancellationState';
import { OrderCancellationModalBody } from './OrderCancellationModalBody';
import { orderDetailsStyles } from './orderDetailsStyles';

interface Props {
  order: BaseOrderDetails;
  /** With its billing email and last name, a guest proves that the order is theirs. */
  email?: string;
  lastName?: string;
  reloadOrderInfo: () => void;
}

export function OrderCancellationButton(props: Props) {
  const [isVisible, setIsVisible] = useState(false);
  return (
    <>
      <ActionButton
        color="danger"
        fullWidth
        onPress={() => setIsVisible(true)}
        containerStyle={orderDetailsStyles.inset}
      >
        Cancel Order
      </ActionButton>
      <Divider style={styles.divider} />
      <OrderCancallationModal {...props} isVisible={isVisible} onDismiss={() => setIsVisible(false)} />
    </>
  );
}

function OrderCancallationModal({
  isVisible,
  onDismiss,
  reloadOrderInfo,
  order,
  email,
  lastName,
}: Props & { isVisible: boolean; onDismiss: () => void }) {
  const { createAndExecuteAppAction } = useAppActions();
  const firstState =
    order.orderStatus === OrderStatusLabel.Shipped
      ? ModalState.STH_CANCELLATION_UNAVAILABLE
      : ModalState.CANCELLATION_IN_PROGRESS;
  const [modalState, setModalState] = useState<ModalState>(firstState);
  const [run, isCancelling] = useTask();
  const isOutdated = useRef<boolean>(false);
  const settle = useStableCallback((outcome: ModalState, mayBeCancelled: boolean) => {
    if (isVisible) {
      // A reload would unmount the dialog, so it waits until that has gone.
      isOutdated.current = mayBeCancelled;
      setModalState(outcome);
    } else if (mayBeCancelled) reloadOrderInfo();
  });
  const cancelOrder = (reason: CancellationReason) => {
    const request = { orderId: order.orderId, reason };
    const proof = email && lastName ? { email, lastName } : {};
    run(() => toItsEnd(APIClient.order.cancelOrder({ ...request, ...proof })), {
      next: ({ canceledOrderType }) =>
        settle(
          canceledOrderType === CanceledOrderType.ShipToHome
            ? ModalState.STH_CANCELLATION_SUBMITTED
            : ModalState.ISPU_CANCELLATION_SUBMITTED,
          true,
        ),
      error: (error) => {
        logger.error('Error canceling an order', { error });
        settle(getErrorModalState(order, error), mayHaveWorked(error));
      },
    });
  };

  // iOS presents no page over a closing modal.
  const [afterHiding, onHidden] = useAfterHiding();
  const showReturnInstructions = () => {
    afterHiding(() => createAndExecuteAppAction(helpDeskArticle('How-can-I-return-an-item')));
    onDismiss();
  };
  const finish = () => {
    onHidden();
    setModalState(firstState);
    if (isOutdated.current) reloadOrderInfo();
  };
  return (
    <Dialog
      isVisible={isVisible}
      accessibilityLabel="Order cancellation"
      onClose={onDismiss}
      onModalHide={finish}
      cardStyle={styles.card}
    >
      <CloseButton closePage={onDismiss} style={styles.close} />
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <OrderCancellationModalBody
          modalState={modalState}
          cancelOrder={cancelOrder}
          isCancelling={isCancelling}
          showReturnInstructions={showReturnInstructions}
        />
        {modalState !== ModalState.CANCELLATION_IN_PROGRESS && (
          <ActionButton color="diminished" fullWidth onPress={onDismiss}>
            Close
          </ActionButton>
        )}
      </ScrollView>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  divider: { marginVertical: scale(16) },
  card: { padding: scale(8) },
  close: { alignSelf: 'flex-end', margin: -scale(6) },
  content: { gap: scale(16), padding: scale(8) },
});
