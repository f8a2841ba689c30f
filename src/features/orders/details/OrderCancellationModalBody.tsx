import { CancellationReason } from '@client/contract/commerce/orderEnums';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { callCustomerService } from '@/core/actions/contactUtils';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { outlinedBox, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { Picker, type PickerItem } from '@/ui/controls/Picker';
import type { IconImage } from '@/ui/icons/drawIcon';
import {
  PackageCancelIcon,
  PackageCheckedIcon,
  PackageWarningIcon,
  RedExclamationMark,
} from '@/ui/icons/orderIcons';
import { ModalState } from './cancellationState';

interface RequestProps {
  cancelOrder: (reason: CancellationReason) => void;
  isCancelling: boolean;
}

const reasons: PickerItem<CancellationReason | ''>[] = [
  { label: 'Reason for Canceling', value: '' },
  { label: 'Changed Mind', value: CancellationReason.ChangedMind },
  { label: 'No Longer Required', value: CancellationReason.NotNeeded },
  { label: 'Found Cheaper Price', value: CancellationReason.FoundCheaper },
];

export function OrderCancellationModalBody({
  modalState,
  showReturnInstructions,
  ...request
}: RequestProps & { modalState: ModalState; showReturnInstructions: () => void }) {
  switch (modalState) {
    case ModalState.CANCELLATION_IN_PROGRESS:
      return <CancellationInProgress {...request} />;
    case ModalState.ISPU_CANCELLATION_SUBMITTED:
      return <ISPUCancellationSubmitted />;
    case ModalState.STH_CANCELLATION_SUBMITTED:
      return <STHCancellationSubmitted />;
    case ModalState.ISPU_CANCELLATION_UNAVAILABLE:
      return <ISPUCancellationUnavailable />;
    case ModalState.STH_CANCELLATION_UNAVAILABLE:
      return <STHCancellationUnavailable onShowInstructions={showReturnInstructions} />;
    default:
      return <CancellationError />;
  }
}

function CancellationInProgress({ cancelOrder, isCancelling }: RequestProps) {
  const [reason, setReason] = useState<CancellationReason | ''>('');
  return (
    <Body icon={PackageCancelIcon} title="Are you sure you want to cancel this order?">
      <View style={styles.picker}>
        <Picker
          items={reasons}
          selected={reason}
          onSelect={setReason}
          accessibilityLabel="Reason for Canceling"
        />
      </View>
      <ActionButton
        color="danger"
        fullWidth
        disabled={!reason || isCancelling}
        isLoading={isCancelling}
        onPress={() => reason && cancelOrder(reason)}
      >
        Cancel My Order
      </ActionButton>
    </Body>
  );
}

const CancellationSubmitted = ({
  description,
  instructions,
}: {
  description: string;
  instructions: ReactNode;
}) => (
  <Body icon={PackageCheckedIcon} title="Your order cancellation request has been submitted.">
    <ScaledText style={styles.text}>{description}</ScaledText>
    {instructions}
  </Body>
);

const ISPUCancellationSubmitted = () => (
  <CancellationSubmitted
    description="If successful, you will receive a cancellation email. Cancellation   requests submitted outside of the store business hours will be   processed on the next business day."
    instructions={
      <ScaledText style={styles.text}>
        {'If you do not receive the email please\u00a0'}
        <ScaledText style={typography.bodyBold}>
          contact the store you selected for your order to cancel it.
        </ScaledText>
      </ScaledText>
    }
  />
);

const STHCancellationSubmitted = () => (
  <CancellationSubmitted
    description="If successful, you will receive a cancellation email."
    instructions={
      <ScaledText style={styles.text}>
        {'If you do not receive the email please contact\u00a0'}
        <ScaledText accessibilityRole="link" onPress={callCustomerService} style={styles.link}>
          Customer Care
        </ScaledText>
        .
      </ScaledText>
    }
  />
);

const ISPUCancellationUnavailable = () => (
  <Body icon={PackageWarningIcon} title="Your order cannot be cancelled online.">
    <ScaledText style={styles.text}>To cancel this order, please call your selected store(s).</ScaledText>
  </Body>
);

function STHCancellationUnavailable({ onShowInstructions }: { onShowInstructions: () => void }) {
  return (
    <Body icon={PackageWarningIcon} title="Your order cannot be cancelled.">
      <ScaledText style={styles.text}>
        {'You will need to return your items, for more information please see our\u00a0'}
        <ScaledText accessibilityRole="link" onPress={onShowInstructions} style={styles.link}>
          return instructions.
        </ScaledText>
      </ScaledText>
    </Body>
  );
}

const CancellationError = () => (
  <Body
    icon={RedExclamationMark}
    iconSize={scale(40)}
    title="The was an error trying to communicate with our services"
  >
    <ScaledText style={styles.text}>Please try again.</ScaledText>
  </Body>
);

function Body({
  icon,
  iconSize,
  title,
  children,
}: {
  icon: IconImage;
  iconSize?: number;
  title: string;
  children: ReactNode;
}) {
  useAnnouncement(title);
  return (
    <View style={styles.body}>
      <Icon Image={icon} imageWidth={iconSize ?? scale(56)} imageHeight={iconSize ?? scale(48)} />
      <ScaledText accessibilityRole="header" style={styles.title}>
        {title}
      </ScaledText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: scale(16) },
  title: { ...typography.title, lineHeight: scale(32), textAlign: 'center' },
  text: { ...typography.body, textAlign: 'center' },
  link: { ...typography.body, color: palette.lightBlue, textDecorationLine: 'underline' },
  picker: {
    ...outlinedBox,
    alignSelf: 'stretch',
    justifyContent: 'center',
    minHeight: scale(48),
  },
});
