import type { Vehicle } from '@client/contract/vehicles/vehicle';
import { StatusBar, StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { backdropOpacity, dialogWidth, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { inert } from '@/ui/controls/viewUtils';
import { CheckmarkCircleOutlined, CloseWhiteIcon } from '@/ui/icons/commonIcons';
import { CustomModal } from '@/ui/modals/CustomModal';

type ConfirmationPopupProps = {
  vehicle?: Pick<Vehicle, 'year' | 'model'>;
  isEditing?: boolean;
  isVisible: boolean;
  /** Called when the user dismisses the popup; should set `isVisible` to false. */
  hideModal: () => void;
  /** Called once the popup has closed, when it is safe to navigate. */
  modalDidHide: () => void;
};

/** Confirms that a vehicle was added or updated. */
export function ConfirmationPopup({
  vehicle,
  isEditing = false,
  isVisible,
  hideModal,
  modalDidHide,
}: ConfirmationPopupProps) {
  const text = vehicle && `${vehicle.year} ${vehicle.model} ${isEditing ? 'Updated' : 'Added'}`;
  return (
    <CustomModal
      isVisible={isVisible}
      accessibilityLabel={text}
      animationIn="zoomIn"
      animationOut="zoomOut"
      backdropColor={palette.orvaneVoid}
      backdropOpacity={backdropOpacity.full}
      onBackdropPress={hideModal}
      onBackButtonPress={hideModal}
      onModalHide={modalDidHide}
      style={styles.content}
    >
      <StatusBar backgroundColor={palette.orvaneVoid} barStyle="light-content" />
      {/* A press on it reaches the backdrop. */}
      <View {...inert()} style={styles.close}>
        <ScaledText style={styles.closeText}>Close</ScaledText>
        <Icon Image={CloseWhiteIcon} imageSize={scale(16)} />
      </View>
      <View style={styles.card}>
        <Icon Image={CheckmarkCircleOutlined} imageSize={scale(56)} />
        <ScaledText accessibilityLabel={text} style={styles.text}>
          {text}
        </ScaledText>
        <ActionButton fullWidth onPress={hideModal}>
          Okay
        </ActionButton>
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  content: { gap: scale(12) },
  close: {
    ...dialogWidth,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: scale(8),
    pointerEvents: 'none',
  },
  closeText: { ...typography.bodyDemi, color: palette.pure },
  card: {
    ...dialogWidth,
    alignItems: 'center',
    gap: scale(24),
    padding: scale(24),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  text: { ...typography.title, fontWeight: FontWeight.Demi, textAlign: 'center' },
});
