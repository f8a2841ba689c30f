import { OrderStatusLabel } from '@client/contract/commerce/orderEnums';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { scale } from '@/ui/base/scale';
import { useAppActions } from '@/ui/base/useAppActions';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CloseButton } from '@/ui/controls/CloseButton';
import { Divider } from '@/ui/display/Divider';
import { Dialog } from '@/ui/modals/Dialog';
import { useAfterHiding } from '@/ui/modals/useAfterHiding';
import { type CancellationTarget, cancelledOrders$, helpDeskArticle, ModalState } from './cancellationState';
import { OrderCancellationModalBody } from './OrderCancellationModalBody';
import { orderDetailsStyles } from './orderDetailsStyles';

type Props = CancellationTarget & { reloadOrderInfo: () => void };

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
  ...target
}: Props & { isVisible: boolean; onDismiss: () => void }) {
  const { createAndExecuteAppAction } = useAppActions();
  const firstState =
    target.order.orderStatus === OrderStatusLabel.Shipped
      ? ModalState.STH_CANCELLATION_UNAVAILABLE
      : ModalState.CANCELLATION_IN_PROGRESS;
  const [modalState, setModalState] = useState<ModalState>(firstState);
  const task = useTask();
  const [isOpen, setIsOpen] = useState(isVisible);
  if (isVisible && !isOpen) setIsOpen(true);
  // The outcome may come while the modal is open, which a reload would unmount, or after it has closed.
  const [isOutdated, setIsOutdated] = useState(false);
  const { orderId } = target.order;
  useEffect(() => {
    const cancellations = cancelledOrders$.subscribe((id) => id === orderId && setIsOutdated(true));
    return () => cancellations.unsubscribe();
  }, [orderId]);
  const mustReload = isOutdated && !isOpen;
  const reload = useStableCallback(reloadOrderInfo);
  useEffect(() => {
    if (mustReload) reload();
  }, [mustReload]);

  // iOS presents no page over a closing modal.
  const [afterHiding, onHidden] = useAfterHiding();
  const showReturnInstructions = () => {
    afterHiding(() => createAndExecuteAppAction(helpDeskArticle('How-can-I-return-an-item')));
    onDismiss();
  };
  const finish = () => {
    setIsOpen(false);
    onHidden();
    setModalState(firstState);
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
          {...target}
          task={task}
          modalState={modalState}
          setModalState={setModalState}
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
