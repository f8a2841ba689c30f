import type { Vehicle } from '@client/contract/vehicles/vehicle';
import { StatusBar, StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { inert } from '@/ui/controls/viewUtils';
import { CheckmarkCircleOutlined, CloseWhiteIcon } from '@/ui/icons/commonIcons';
import { Dialog } from '@/ui/modals/Dialog';
import { getShortVehicleName } from '../common/vehicleUtils';

interface Props {
  vehicle?: Pick<Vehicle, 'year' | 'model'>;
  isEditing?: boolean;
  isVisible: boolean;
  /** Called when the user dismisses the popup; should set `isVisible` to false. */
  hideModal: () => void;
  /** Called once the popup has closed, when it is safe to navigate. */
  modalDidHide: () => void;
}

/** Confirms that a vehicle was added or updated. */
export function ConfirmationPopup({ vehicle, isEditing = false, isVisible, hideModal, modalDidHide }: Props) {
  const text = vehicle && `${getShortVehicleName(vehicle)} ${isEditing ? 'Updated' : 'Added'}`;
  return (
    <Dialog
      isVisible={isVisible}
      accessibilityLabel={text}
      backdropColor={palette.orvaneVoid}
      onClose={hideModal}
      onModalHide={modalDidHide}
      cardStyle={styles.card}
    >
      <StatusBar barStyle="light-content" />
      {/* A press on it reaches the backdrop. */}
      <View {...inert(true)} style={styles.close}>
        <ScaledText style={styles.closeText}>Close</ScaledText>
        <Icon Image={CloseWhiteIcon} imageSize={scale(16)} />
      </View>
      <Icon Image={CheckmarkCircleOutlined} imageSize={scale(56)} />
      <ScaledText accessibilityLabel={text} style={styles.text}>
        {text}
      </ScaledText>
      <ActionButton fullWidth onPress={hideModal}>
        Okay
      </ActionButton>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  close: {
    position: 'absolute',
    right: 0,
    bottom: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(8),
    marginBottom: scale(12),
    pointerEvents: 'none',
  },
  closeText: { ...typography.bodyDemi, color: palette.pure },
  card: { alignItems: 'center', gap: scale(24), padding: scale(24) },
  text: { ...typography.title, fontWeight: FontWeight.Demi, textAlign: 'center' },
});
