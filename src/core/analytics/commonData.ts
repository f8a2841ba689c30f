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
import { ignoreLoggedError } from '../streams/ignoreLoggedError';
import { sendOnceGathered } from './eventLog';
import { MarketingAttributionService } from './MarketingAttributionService';

/** The user and device data in every Tealium and Kochava event. */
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

/** Gathers the common data, then sends the event. If gathering fails, it logs why and sends nothing. */
export function withCommonData(send: (common: CommonData) => void): void {
  sendOnceGathered(getTealiumCommonData(), send, ignoreLoggedError);
}

/** Resolves with "latitude,longitude" if the user shares their location. */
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
    // Not available on phones, but the analytics services expect a number.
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

// Slow to create, so it is kept until the phone's offset from UTC changes, as on a journey.
let clock: Intl.DateTimeFormat | undefined;
let offsetOfClock: number | undefined;

function getTimeZone() {
  const offset = new Date().getTimezoneOffset();
  if (!clock || offset !== offsetOfClock) {
    clock = new Intl.DateTimeFormat('en-US', { timeZoneName: 'short' });
    offsetOfClock = offset;
  }
  return {
    device_timezone: clock.resolvedOptions().timeZone,
    /** Such as "EST": the text after the date. */
    device_timezone_abbr: clock.format().split(' ').at(-1),
  };
}
