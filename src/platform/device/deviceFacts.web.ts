/*
 * Supplies the facts of a simulated phone, with fixed values for each OS.
 */
import { uuid } from '@client/core/util/uuid';
import { phoneOS } from './phone';

const phone =
  phoneOS === 'ios'
    ? { systemName: 'iOS', systemVersion: '18.5', brand: 'Apple', model: 'iPhone', deviceId: 'iPhone17,3' }
    : { systemName: 'Android', systemVersion: '15', brand: 'Preview', model: 'Phone', deviceId: 'preview' };

const KEPT_ID = 'preview-device-id';

/** The phone that the preview simulates. */
export const deviceFacts = {
  ...phone,
  isTablet: false,
  bundleId: 'com.orv.mobile',
  buildNumber: '1',

  // The id is made once and then read back from `localStorage`, so it outlives the tab. Storing it
  // again on later calls changes nothing.
  getUniqueId(): string {
    const id = localStorage.getItem(KEPT_ID) ?? uuid();
    localStorage.setItem(KEPT_ID, id);
    return id;
  },
};
