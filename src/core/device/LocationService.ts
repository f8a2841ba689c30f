import { geolocation, type Position } from '@/platform/device/geolocation';
import type { PermissionStatus } from '@/platform/device/permissions';
import { phoneOS } from '@/platform/device/phone';
import { logger } from '../api/logger';
import { EventEmitter } from './EventEmitter';
import { type PermissionRequestOptions, PermissionService } from './PermissionService';

const MAX_AGE = 2000;
const PHONE_TIMEOUT = 2000;
const TIMEOUT = 4000;

export interface LocationRequestOptions extends PermissionRequestOptions {
  /** Runs after the request, whatever its outcome. */
  callback?: () => Promise<unknown>;
}

/** The user's position, if they share it. Screens that need updates use `useLocation`. */
class LocationServiceImpl {
  readonly events = new EventEmitter<{ 'location-enabled-change': [isEnabled: boolean] }>();

  private lastRequest: Promise<Position | null | undefined> = Promise.resolve(undefined);
  private lastRequestStart = 0;

  /** Resolves with undefined without permission or after a failure, and with null on a timeout. */
  async getCurrentLocation(): Promise<Position | null | undefined> {
    const status = await PermissionService.check('location');
    logger.info('Got permission service location status');
    if (status !== 'granted') return undefined;

    if (this.lastRequestStart + MAX_AGE > Date.now()) {
      const position = await this.lastRequest;
      if (position) return position;
    }
    this.lastRequestStart = Date.now();
    this.lastRequest = requestPosition();
    const position = await this.lastRequest;
    if (position === null) logger.warn('Geolocation.getCurrentPosition timed out');
    return position;
  }

  /** Asks for whatever is missing: the permission, then the phone's location services. */
  async askToEnableLocation(options: LocationRequestOptions = {}): Promise<{
    isEnabled: boolean;
    permissionStatus: PermissionStatus;
  }> {
    logger.info('Location Service: in ask to enable location');
    const permissionStatus = await PermissionService.request('location', options);
    const isEnabled = permissionStatus === 'granted' && (await this.promptUserToEnableLocation());
    await this.checkEnabled();
    await options.callback?.();
    return { isEnabled, permissionStatus };
  }

  /** Like `isEnabled`, but also notifies the listeners. */
  async checkEnabled(): Promise<boolean> {
    const isEnabled = await this.isEnabled();
    this.events.emit('location-enabled-change', isEnabled);
    return isEnabled;
  }

  async promptUserToEnableLocation(): Promise<boolean> {
    return phoneOS === 'android' ? this.promptUserToEnableLocationForAndroid() : true;
  }

  promptUserToEnableLocationForAndroid(): Promise<boolean> {
    return geolocation.offerServices();
  }

  /** Whether the app has location permission and location services are on. */
  async isEnabled(): Promise<boolean> {
    return (await PermissionService.check('location')) === 'granted' && geolocation.areServicesOn();
  }

  extractCoordinates({ latitude, longitude }: Position['coords']) {
    return { latitude, longitude };
  }

  releaseResource(): void {
    this.events.removeAllListeners();
  }
}

async function requestPosition(): Promise<Position | null | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<null>((resolve) => {
    timer = setTimeout(() => resolve(null), TIMEOUT);
  });
  const position = geolocation
    .getCurrentPosition({ maximumAge: MAX_AGE, timeout: PHONE_TIMEOUT })
    .catch((error) => {
      logger.error('Geolocation.getCurrentPosition error', error);
      return undefined;
    });
  return Promise.race([position, tooLate]).finally(() => clearTimeout(timer));
}

export const LocationService = new LocationServiceImpl();
