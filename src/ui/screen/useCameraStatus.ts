import { type Ref, useCallback, useEffect, useImperativeHandle, useState } from 'react';
import { from } from 'rxjs';
import { PermissionService } from '@/core/device/PermissionService';
import { useCleanup } from '@/core/streams/useCleanup';
import { useStableCallback } from '@/core/streams/useStableCallback';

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
  const update = useStableCallback((status: CameraStatus) => {
    setCameraStatus(status);
    onStatusChange?.({ cameraStatus: status });
  });
  const cleanup = useCleanup();
  const report = useCallback(
    (statusRequest: ReturnType<typeof PermissionService.check>) => {
      const reporting = from(statusRequest).subscribe((permission) =>
        update(permission === 'granted' ? 'READY' : 'NOT_AUTHORIZED'),
      );
      cleanup.add(reporting);
    },
    [cleanup],
  );
  useEffect(() => report(PermissionService.request('camera', { forceAskForPermission: true })), [report]);
  const refreshAuthorizationStatus = useCallback(() => report(PermissionService.check('camera')), [report]);
  useImperativeHandle(ref, () => ({ refreshAuthorizationStatus }), [refreshAuthorizationStatus]);
  return { cameraStatus, refreshAuthorizationStatus };
}
