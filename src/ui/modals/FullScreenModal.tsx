import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { backdropOpacity } from '../base/scale';
import { CustomModal, type CustomModalProps } from './CustomModal';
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

const backdropColor = palette.pure;

const styles = StyleSheet.create({ modal: { margin: 0, backgroundColor: backdropColor } });
