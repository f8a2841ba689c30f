import { uuid } from '@client/core/util/uuid';
import { applicationId, getAndroidId, nativeBuildVersion } from 'expo-application';
import * as Device from 'expo-device';
import { getItem, setItem } from 'expo-secure-store';
import { phoneOS } from './phone';

/** Facts about the phone and the installed app. */
export const deviceFacts = {
  // Some Android phones report a build fingerprint as their system's name.
  systemName: phoneOS === 'android' ? 'Android' : (Device.osName ?? ''),
  systemVersion: Device.osVersion ?? '',
  isTablet: Device.deviceType === Device.DeviceType.TABLET,
  brand: Device.brand ?? '',
  model: Device.modelName ?? '',
  /** The maker's name for the model, such as "iPhone14,5". */
  deviceId: Device.modelId ?? Device.designName ?? '',
  bundleId: applicationId ?? '',
  buildNumber: nativeBuildVersion ?? '',

  /** Survives a reinstall. */
  getUniqueId: (): string => (phoneOS === 'android' ? getAndroidId() : getKeptId()),
};

const KEPT_ID = 'DeviceUniqueId';

/** iOS gives apps no permanent id, but its keychain survives an uninstall. */
function getKeptId(): string {
  const kept = getItem(KEPT_ID);
  if (kept) return kept;
  const id = uuid();
  setItem(KEPT_ID, id);
  return id;
}
