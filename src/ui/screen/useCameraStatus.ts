import { type Ref, useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { from } from 'rxjs';
import { PermissionService } from '@/core/device/PermissionService';
import { useCleanup } from '@/core/streams/useCleanup';

export type CameraStatus = 'READY' | 'NOT_AUTHORIZED' | 'PENDING_AUTHORIZATION';

export type CameraHandle = {
  /** For when the user may have changed his mind in the settings. The view reports its status again. */
  refreshAuthorizationStatus(): void;
};

type OnStatusChange = (event: { cameraStatus: CameraStatus }) => void;

/** Whether a camera view may show something: asks the user when the view appears, and reports the answers. */
export function useCameraStatus(ref: Ref<CameraHandle> | undefined, onStatusChange?: OnStatusChange) {
  const [cameraStatus, setCameraStatus] = useState<CameraStatus>('PENDING_AUTHORIZATION');
  const latestOnStatusChange = useRef(onStatusChange);
  useEffect(() => {
    latestOnStatusChange.current = onStatusChange;
  });
  const cleanup = useCleanup();
  const report = useCallback(
    (answer: ReturnType<typeof PermissionService.check>) => {
      const reporting = from(answer).subscribe((permission) => {
        const status = permission === 'granted' ? 'READY' : 'NOT_AUTHORIZED';
        setCameraStatus(status);
        latestOnStatusChange.current?.({ cameraStatus: status });
      });
      cleanup.add(reporting);
    },
    [cleanup],
  );
  useEffect(() => report(PermissionService.request('camera', { forceAskForPermission: true })), [report]);
  const refreshAuthorizationStatus = useCallback(() => report(PermissionService.check('camera')), [report]);
  useImperativeHandle(ref, () => ({ refreshAuthorizationStatus }), [refreshAuthorizationStatus]);
  return { cameraStatus, refreshAuthorizationStatus };
}
