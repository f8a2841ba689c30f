import { PermissionService } from '@/core/device/PermissionService';
import { deviceFacts } from '@/platform/device/deviceFacts';
import { phoneOS } from '@/platform/device/phone';
import { wunderkind } from '@/platform/vendors/wunderkind';

/** The last version of iOS that lets apps track without asking. */
const LAST_WITHOUT_QUESTION = 14.4;

/** Asks whether the user may be tracked across apps, where the phone wants that and he has not answered yet. */
export async function requestTrackingPermissionIfNecessary(): Promise<void> {
  const status = await PermissionService.check('tracking');
  // Reads "17.2.1" as 17.2.
  const version = Number.parseFloat(deviceFacts.systemVersion);
  if (phoneOS !== 'ios' || version <= LAST_WITHOUT_QUESTION || status !== 'denied') return;
  const answer = await PermissionService.request('tracking');
  wunderkind.setAdvertisingTrackingAllowed(answer === 'granted');
}
