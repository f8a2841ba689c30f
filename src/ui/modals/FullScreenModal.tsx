import { backdropOpacity } from '../base/scale';
import { CustomModal, type CustomModalProps } from './CustomModal';
import { backdropColor, styles } from './FullScreenModal.styles';
import { SafeAreaLayout } from './SafeAreaLayout';

/** A modal that covers the whole screen, on white. */
export const FullScreenModal = ({ children, style, ...rest }: CustomModalProps) => (
  <CustomModal
    style={[styles.modal, style]}
    backdropColor={backdropColor}
    backdropOpacity={backdropOpacity.full}
    {...rest}
  >
    <SafeAreaLayout>{children}</SafeAreaLayout>
  </CustomModal>
);
