import { phoneOS } from '@/platform/device/phone';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { logger } from '../api/logger';
import { getMessageURI, getPhoneURI } from '../texts/phoneUtils';
import { LinkingService } from './LinkingService';

export const customerServiceNumber = '1-800-555-ORVA (6782)';
export const customerServiceNumberOnly = '1-800-555-6782';

/** Fire and forget: the only possible failure is that the other app isn't installed. */
const open = (url: string): void => {
  LinkingService.openUrl(url).catch((error) => logger.warn('Error opening another app', error));
};

export const redirectToAppStore = (): void => open(buildConfig('APP_STORE_URL') ?? '');

/** `coordinates` is "latitude,longitude". */
export function openMap(place: { label: string; address: string; coordinates: string }): void {
  const { coordinates } = place;
  const [label, address] = [place.label, place.address].map(encodeURIComponent);
  open(
    phoneOS === 'ios'
      ? `maps://${coordinates}?q=${address},%20${label}`
      : `geo:${coordinates}?q=${label},%20${address}`,
  );
}

export const callPhone = (number: string): void => open(getPhoneURI(number));

export const messagePhone = (number: string): void => open(getMessageURI(number));

export const callCustomerService = (): void => callPhone('+18005556782');
