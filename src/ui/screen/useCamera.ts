import { useRef, useState } from 'react';
import { LinkingService } from '@/core/actions/LinkingService';
import { PermissionService } from '@/core/device/PermissionService';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import { showAlert } from '@/platform/system/alert';
import type { CameraHandle, CameraStatus } from './useCameraStatus';

/**
 * Tracks whether a screen may use the camera, tells the user when it may not, and checks again when they come
 * back from the settings.
 *
 *     const { cameraRef, isCameraUseAllowed, onCameraStatusChange } = useCamera();
 *     <MaskedCameraView ref={cameraRef} onStatusChange={onCameraStatusChange} onBarcodesDetected={...} />
 */
export function useCamera(handlers: RestrictedCameraHandlers = {}) {
  const cameraRef = useRef<CameraHandle | null>(null);
  const [isCameraUseAllowed, setIsCameraUseAllowed] = useState(false);
  const onCameraStatusChange = ({ cameraStatus }: { cameraStatus: CameraStatus }) => {
    if (cameraStatus === 'NOT_AUTHORIZED') showRestrictedCameraPermissionAlert(handlers);
    setIsCameraUseAllowed(cameraStatus === 'READY');
  };
  useOnAppStateChangeEffect(['active'], async () => {
    const isGranted = (await PermissionService.check('camera')) === 'granted';
    if (isGranted !== isCameraUseAllowed) cameraRef.current?.refreshAuthorizationStatus();
  });
  return { cameraRef, isCameraUseAllowed, onCameraStatusChange };
}

type RestrictedCameraHandlers = { onClose?: () => void; onChange?: () => void };

const showRestrictedCameraPermissionAlert = ({ onClose, onChange }: RestrictedCameraHandlers) =>
  showAlert('Camera use restricted', 'You can change this in Settings.', [
    { text: 'Close', onPress: onClose },
    {
      text: 'Change',
      onPress: () => {
        onChange?.();
        void LinkingService.openSettings();
      },
    },
  ]);
