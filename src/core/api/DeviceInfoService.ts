import { deviceFacts } from '@/platform/device/deviceFacts';
import { phoneOS } from '@/platform/device/phone';
import { buildConfig } from '@/platform/runtime/buildConfig';

const { systemName, systemVersion, isTablet, brand, model, deviceId, bundleId, buildNumber } = deviceFacts;
const systemInfo = `${systemName} ${systemVersion}`;
const deviceType = isTablet ? 'Tablet' : 'Mobile';
const app = `${bundleId}/${buildNumber}-${buildConfig('BUILD')}`;

let vendorId: string | undefined;

/** Describes the phone and the app to outside services. */
export const DeviceInfoService = {
  systemName,
  /** Name and version of the operating system. */
  systemInfo,
  deviceType,
  deviceName: phoneOS === 'android' ? `${brand} ${model}` : model,
  userAgent: `${app} (${systemName};${systemVersion}) ${[deviceType, brand, model, deviceId].join(',')}`,
  bundleId,
  clientInfo: { os: phoneOS, client: 'native_app', device: isTablet ? 'tablet' : 'mobile' },

  /** The phone's unique id. */
  get vendorId(): string {
    vendorId ??= deviceFacts.getUniqueId();
    return vendorId;
  },
};
