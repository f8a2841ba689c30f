import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';
import { backdropOpacity, dialogWidth, scale } from '../base/scale';
import { CustomModal, type CustomModalProps } from './CustomModal';

interface Props extends Omit<CustomModalProps, 'animationIn' | 'animationOut' | 'style'> {
  /** Called for the backdrop and the back key. */
  onClose?: () => void;
  cardStyle?: StyleProp<ViewStyle>;
}

/** A white card that zooms in over the darkened screen. Long content needs a `ScrollView`. */
export const Dialog = ({ onClose, cardStyle, children, ...rest }: Props) => (
  <CustomModal
    backdropColor={palette.backdropGray}
    backdropOpacity={backdropOpacity.full}
    animationIn="zoomIn"
    animationOut="zoomOut"
    onBackdropPress={onClose}
    onBackButtonPress={onClose}
    {...rest}
    style={styles.modal}
  >
    <View style={[styles.card, cardStyle]}>{children}</View>
  </CustomModal>
);

const styles = StyleSheet.create({
  modal: { marginHorizontal: scale(13), marginVertical: scale(48) },
  card: { ...dialogWidth, flexShrink: 1, borderRadius: scale(8), backgroundColor: palette.pure },
});
