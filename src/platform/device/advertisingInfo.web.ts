/*
 * Answers like a phone whose user has opted out of tracking.
 */
import type * as phone from './advertisingInfo';

export const readAdvertisingInfo: typeof phone.readAdvertisingInfo = async () => ({
  id: null,
  isTrackingLimited: true,
});
