import { useRef, useState } from 'react';
import { PermissionService } from '@/core/device/PermissionService';
import { useOnAppStateChangeEffect } from '@/platform/runtime/useOnAppStateChangeEffect';
import {
  type RestrictedCameraHandlers,
  showRestrictedCameraPermissionAlert,
} from './showRestrictedCameraPermissionAlert';
import type { CameraHandle, CameraStatus } from './useCameraStatus';

/**
 * Follows whether a screen may use the camera, tells the user when it may not, and looks again when he comes back from
 * the settings.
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
