import { firstValueFrom } from 'rxjs';
import { deviceFacts } from '@/platform/device/deviceFacts';
import { getScreen } from '@/platform/device/getScreen';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { readDiskSpace } from '@/platform/storage/diskSpace';
import { DeviceInfoService } from '../api/DeviceInfoService';
import { logger } from '../api/logger';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { GooglePlacesService } from '../device/GooglePlacesService';
import { LocationService } from '../device/LocationService';
import { readStore } from '../store/readStore';
import { getDefaultStoreId } from '../store/stores';
import { sendOnceGathered } from './eventLog';
import { MarketingAttributionService } from './MarketingAttributionService';

/** What every event of Tealium and Kochava tells of the user and the phone. */
export type CommonData = Awaited<ReturnType<typeof getTealiumCommonData>>;

export async function getTealiumCommonData() {
  try {
    const position = await findPosition();
    const storeId = readStore(getDefaultStoreId) ?? undefined;
    const profile = await firstValueFrom(UserStateRepositoryImpl.readUserProfile());
    const advertisingData = await MarketingAttributionService.getAdvertisingData();
    const deviceInfo = await getDeviceInfo();
    const address = position && (await firstValueFrom(GooglePlacesService.getCurrentAddress(position)));
    return {
      store_id: storeId,
      email: profile?.email,
      location: address || position,
      user_id: profile?.userId,
      user_type: profile?.type,
      vl_loyalty_no: profile?.loyaltyNumber,
      webview_user_agent: DeviceInfoService.userAgent,
      ...advertisingData,
      ...deviceInfo,
    };
  } catch (error) {
    logger.error('Could not get common event data', error);
    throw error;
  }
}

/** Sends an event that carries the common data, once that is gathered. Without it nothing is sent, and the log tells why. */
export function withCommonData(send: (common: CommonData) => void): void {
  sendOnceGathered(getTealiumCommonData(), send, () => undefined);
}

/** "latitude,longitude", if the user lets the app know. */
async function findPosition(): Promise<string | undefined> {
  if (!(await LocationService.isEnabled())) return undefined;
  const position = await LocationService.getCurrentLocation();
  return position ? `${position.coords.latitude},${position.coords.longitude}` : undefined;
}

async function getDeviceInfo() {
  const { free, total } = await readDiskSpace();
  const { scale, height, width } = getScreen();
  return {
    available_storage_size: toGigabytes(free),
    external_storage_size: toGigabytes(total),
    // No phone tells; the receivers expect a number.
    cpu_cores: '4',
    ...getTimeZone(),
    pkg_info_version_code: deviceFacts.buildNumber,
    pkg_info_version_name: buildConfig('VERSION'),
    screen_density: scale.toFixed(2),
    screen_height: String(Math.round(height * scale)),
    screen_width: String(Math.round(width * scale)),
  };
}

const toGigabytes = (bytes: number): string => String(Math.round(bytes / 1e9));

// Slow to make, so it is made once. A traveller's phone tells its new zone from the next start on.
let clock: Intl.DateTimeFormat | undefined;

function getTimeZone() {
  clock ??= new Intl.DateTimeFormat('en-US', { timeZoneName: 'short' });
  return {
    device_timezone: clock.resolvedOptions().timeZone,
    /** Such as "EST": what stands after the date. */
    device_timezone_abbr: clock.format().split(' ').at(-1),
  };
}
