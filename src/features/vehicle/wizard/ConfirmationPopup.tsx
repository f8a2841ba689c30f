import type { Vehicle } from '@client/contract/vehicles/vehicle';
import { StatusBar, StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { CheckmarkCircleOutlined, CloseWhiteIcon } from '@/ui/base/icons';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { backdropOpacity, scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { inert } from '@/ui/controls/viewUtils';
import { CustomModal } from '@/ui/modals/CustomModal';

type ConfirmationPopupProps = {
  vehicle?: Pick<Vehicle, 'year' | 'model'>;
  isEditing?: boolean;
  isVisible: boolean;
  /** The user is done with it: `isVisible` is to become false. */
  hideModal: () => void;
  /** It has gone: the place to open another screen. */
  modalDidHide: () => void;
};

/** Tells that a vehicle now is in the garage. */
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
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: scale(8),
    pointerEvents: 'none',
  },
  closeText: {
    fontSize: scaleFont(16),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(24),
    color: palette.pure,
  },
  card: {
    alignItems: 'center',
    gap: scale(24),
    padding: scale(24),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  text: {
    fontSize: scaleFont(20),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(28),
    textAlign: 'center',
    color: palette.orvaneVoid,
  },
});
