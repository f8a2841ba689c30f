import type { OrderPrice, PartialOrderItem } from '@client/contract/commerce/cart';
import { memo, type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { finalize, type Observable } from 'rxjs';
import { useTask } from '@/core/streams/useTask';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { ToastService } from '@/core/toasts/ToastService';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { InformativeModal } from '@/ui/modals/InformativeModal';
import { CustomError } from '../common/FulfillmentError';
import { useShipping } from './useShipping';

interface Props {
  isVisible: boolean;
  /** Also called when a move has ended, however it went. */
  onClose: () => void;
  orderPrice?: Pick<OrderPrice, 'sameDayDeliveryCharge'>;
  orderItems: readonly PartialOrderItem[];
}

type Target = 'sameDay' | 'pickup';

/** Offers to turn a cart with both pickup and same-day lines, which can't be checked out, into one of the two. */
export const DeliveryErrorModal = memo(function DeliveryErrorModal({
  isVisible,
  onClose,
  orderPrice,
  orderItems,
}: Props) {
  const { updateShippingFromIspuToSdd, updateShippingFromSddToIspu } = useShipping(orderItems);
  const [run, isMoving] = useTask();
  const [target, setTarget] = useState<Target>();

  const buttonFor = (buttonTarget: Target, move: () => Observable<unknown>) => ({
    color: 'primary' as const,
    disabled: isMoving,
    isLoading: isMoving && target === buttonTarget,
    onPress: () =>
      run(
        () => {
          setTarget(buttonTarget);
          return move().pipe(finalize(onClose));
        },
        { error: showErrorMessage },
      ),
  });
  const charge = orderPrice?.sameDayDeliveryCharge ?? 0;
  const fee = convertCurrencyToString(charge, DollarSignPosition.INFIX, true).toUpperCase();
  const labelStyle = [styles.label, isMoving && styles.disabledLabel];

  return (
    <InformativeModal
      isVisible={isVisible}
      title="Update Delivery Method"
      onClose={isMoving ? undefined : onClose}
      message={
        <ScaledText style={styles.message}>
          We noticed that you have both<Bold>{' Same Day Home Delivery '}</Bold>and
          <Bold>{' Store Pickup '}</Bold>items in your cart.
        </ScaledText>
      }
      primaryButton={{
        ...buttonFor('sameDay', updateShippingFromIspuToSdd),
        accessibilityLabel: `Deliver all items Same Day for ${fee}`,
        text: (
          <ScaledText style={labelStyle}>
            Deliver all items<Bold>{' Same Day '}</Bold>
            {'for\u00a0'}
            <Bold>{fee}</Bold>
          </ScaledText>
        ),
      }}
      secondaryButton={{
        ...buttonFor('pickup', updateShippingFromSddToIspu),
        accessibilityLabel: 'Pickup all items at the Store for FREE',
        text: (
          <ScaledText style={labelStyle}>
            Pickup all items at the<Bold>{' Store '}</Bold>for<Bold>{' FREE'}</Bold>
          </ScaledText>
        ),
      }}
    />
  );
});

const Bold = ({ children }: { children: ReactNode }) => (
  <ScaledText style={styles.bold}>{children}</ScaledText>
);

const showErrorMessage = (error: Error) =>
  ToastService.showErrorToast(error instanceof CustomError ? error.message : error);

const styles = StyleSheet.create({
  message: {
    ...typography.small,
    marginHorizontal: scale(8),
    marginBottom: scale(8),
    lineHeight: scale(24),
    textAlign: 'center',
  },
  label: { ...typography.smallLabel, flexShrink: 1, textAlign: 'center' },
  disabledLabel: { color: palette.darkGray },
  bold: { fontWeight: FontWeight.Bold },
});
