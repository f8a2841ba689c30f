import { OrderStatusLabel } from '@client/contract/commerce/orderEnums';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { useAppActions } from '@/ui/base/useAppActions';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CloseButton } from '@/ui/controls/CloseButton';
import { Divider } from '@/ui/display/Divider';
import { Dialog } from '@/ui/modals/Dialog';
import { type CancellationTarget, helpDeskArticle, ModalState } from './cancellationState';
import { OrderCancellationModalBody } from './OrderCancellationModalBody';
import { orderDetailsStyles } from './orderDetailsStyles';

const submittedStates = [ModalState.ISPU_CANCELLATION_SUBMITTED, ModalState.STH_CANCELLATION_SUBMITTED];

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
        {'Cancel Order'}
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
  const wantsInstructions = useRef<boolean>(false);
  const showReturnInstructions = () => {
    wantsInstructions.current = true;
    onDismiss();
  };
  // These wait until the modal has gone: a reload unmounts it, and iOS presents no page over a closing modal.
  const finish = () => {
    if (submittedStates.includes(modalState)) reloadOrderInfo();
    if (wantsInstructions.current) createAndExecuteAppAction(helpDeskArticle('How-can-I-return-an-item'));
    wantsInstructions.current = false;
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
          modalState={modalState}
          setModalState={setModalState}
          showReturnInstructions={showReturnInstructions}
        />
        {modalState !== ModalState.CANCELLATION_IN_PROGRESS && (
          <ActionButton color="diminished" fullWidth onPress={onDismiss}>
            {'Close'}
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
