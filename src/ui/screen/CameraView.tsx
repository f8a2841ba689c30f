import { useIsFocused } from '@react-navigation/native';
import { type BarcodeType, CameraView as NativeCamera } from 'expo-camera';
import { type ReactNode, type Ref, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { logger } from '@/core/api/logger';
import { ToastService } from '@/core/toasts/ToastService';
import type { TextBlock } from '@/platform/device/readPrintedText';
import { type CameraHandle, type CameraStatus, useCameraStatus } from './useCameraStatus';
import { useCodesInView } from './useCodesInView';
import { usePrintedText } from './usePrintedText';

const formats = {
  aztec: 'AZTEC',
  codabar: 'CODABAR',
  code39: 'CODE_39',
  code93: 'CODE_93',
  code128: 'CODE_128',
  datamatrix: 'DATA_MATRIX',
  ean8: 'EAN_8',
  ean13: 'EAN_13',
  itf14: 'ITF',
  pdf417: 'PDF_417',
  qr: 'QR_CODE',
  upc_a: 'UPC_A',
  upc_e: 'UPC_E',
} as const satisfies Record<BarcodeType, string>;

export type Barcode = { data: string; format?: (typeof formats)[BarcodeType] };

export type CameraViewProps = {
  ref?: Ref<CameraHandle>;
  style?: StyleProp<ViewStyle>;
  /** Rendered over the camera image. */
  children?: ReactNode;
  torchMode?: 'torch' | 'off';
  onStatusChange?: (event: { cameraStatus: CameraStatus }) => void;
  /** Called repeatedly with the codes in view, while there are any. */
  onBarcodesDetected?: (event: { barcodes: Barcode[] }) => void;
  /** Called repeatedly with the printed text in view. */
  onTextRecognized?: (event: { textBlocks: TextBlock[] }) => void;
  notAuthorizedView?: ReactNode;
  pendingAuthorizationView?: ReactNode;
};

/** Shows the camera image and detects codes in it. */
export function CameraView({
  ref,
  style,
  children,
  torchMode = 'off',
  onStatusChange,
  onBarcodesDetected,
  onTextRecognized,
  notAuthorizedView,
  pendingAuthorizationView,
}: CameraViewProps) {
  const { cameraStatus } = useCameraStatus(ref, onStatusChange);
  // The phone has one camera for all screens.
  const isFocused = useIsFocused();
  const isShown = cameraStatus === 'READY' && isFocused;
  const camera = useRef<NativeCamera>(null);
  // A picture that is asked for earlier never comes.
  const [canTakePictures, setCanTakePictures] = useState(false);
  if (canTakePictures && !isShown) setCanTakePictures(false);
  usePrintedText(camera, canTakePictures, onTextRecognized);
  const onCode = useCodesInView<Barcode>((barcodes) => {
    if (isFocused) onBarcodesDetected?.({ barcodes });
  });
  return (
    <View style={style}>
      {cameraStatus === 'NOT_AUTHORIZED' && notAuthorizedView}
      {cameraStatus === 'PENDING_AUTHORIZATION' && pendingAuthorizationView}
      {isShown && (
        <NativeCamera
          ref={camera}
          style={StyleSheet.absoluteFill}
          mute
          onCameraReady={() => setCanTakePictures(true)}
          onMountError={({ message }) => {
            logger.warn('The camera could not be started', { message });
            ToastService.showWarningToast('The camera could not be started.');
          }}
          // Text is read from still pictures, and Android would flash at each one.
          animateShutter={false}
          enableTorch={torchMode === 'torch'}
          barcodeScannerSettings={{ barcodeTypes: Object.keys(formats) as BarcodeType[] }}
          onBarcodeScanned={({ data, type }) => onCode({ data, format: formats[type as BarcodeType] })}
        />
      )}
      {cameraStatus === 'READY' && children}
    </View>
  );
}
