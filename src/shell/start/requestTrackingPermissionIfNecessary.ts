import { PermissionService } from '@/core/device/PermissionService';
import { deviceFacts } from '@/platform/device/deviceFacts';
import { phoneOS } from '@/platform/device/phone';
import { wunderkind } from '@/platform/vendors/wunderkind';

/** The last iOS version that lets apps track without asking. */
const LAST_WITHOUT_QUESTION = 14.4;

/** Requests permission to track across apps, if the phone requires it and the user hasn't answered yet. */
export async function requestTrackingPermissionIfNecessary(): Promise<void> {
  const status = await PermissionService.check('tracking');
  // Reads "17.2.1" as 17.2.
  const version = Number.parseFloat(deviceFacts.systemVersion);
  if (phoneOS !== 'ios' || version <= LAST_WITHOUT_QUESTION || status !== 'denied') return;
  // iOS shows the question once, and not while the app is being left: then it has to follow at the next return.
  const answer = await PermissionService.request('tracking', { forceAskForPermission: true });
  wunderkind.setAdvertisingTrackingAllowed(answer === 'granted');
}
