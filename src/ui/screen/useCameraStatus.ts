import { type Ref, useCallback, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { from } from 'rxjs';
import { PermissionService } from '@/core/device/PermissionService';
import { useCleanup } from '@/core/streams/useCleanup';

export type CameraStatus = 'READY' | 'NOT_AUTHORIZED' | 'PENDING_AUTHORIZATION';

export type CameraHandle = {
  /**
   * Call when the user may have changed the permission in the settings. The view reports its status again.
   */
  refreshAuthorizationStatus(): void;
};

type OnStatusChange = (event: { cameraStatus: CameraStatus }) => void;

/** Tracks the camera permission: requests it when the view mounts, and reports each status. */
export function useCameraStatus(ref: Ref<CameraHandle> | undefined, onStatusChange?: OnStatusChange) {
  const [cameraStatus, setCameraStatus] = useState<CameraStatus>('PENDING_AUTHORIZATION');
  const latestOnStatusChange = useRef(onStatusChange);
  useEffect(() => {
    latestOnStatusChange.current = onStatusChange;
  });
  const cleanup = useCleanup();
  const report = useCallback(
    (statusRequest: ReturnType<typeof PermissionService.check>) => {
      const reporting = from(statusRequest).subscribe((permission) => {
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
