import { phoneOS } from '@/platform/device/phone';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { kochava } from '@/platform/vendors/kochava';
import { logger } from '../api/logger';
import { PermissionService } from '../device/PermissionService';

/** The attribution tracker. Its errors never reach the caller. On iOS it runs only for users who agreed to be tracked. */
class KochavaServiceImpl {
  private isTrackingAllowed = phoneOS === 'android';
  private latest: { isEnabled: boolean; userId: string; identifier?: string } | undefined;
  /** Set only while the tracker is running. */
  private tracker: typeof kochava | undefined;
  private linkedUserId: string | undefined;

  constructor() {
    PermissionService.events.addListener('permission-change', (kind, status) => {
      if (kind !== 'tracking') return;
      this.isTrackingAllowed = status === 'granted';
      this.update();
    });
  }

  configure(): void {
    if (this.tracker) {
      logger.info('A call to KochavaService#configure is skipped because Kochava SDK is already configured ');
      return;
    }
    try {
      const guid = buildConfig('KOCHAVA_SDK_APP_GUID') ?? '';
      if (phoneOS === 'android') kochava.registerAndroidAppGuid(guid);
      else kochava.registerIosAppGuid(guid);
      kochava.start();
      this.tracker = kochava;
    } catch (error) {
      logger.error('Failed to configure Kochava SDK ', error);
    }
  }

  /** Starts the tracker for this user, or stops it and erases its data. `identifier` is the user's e-mail. */
  configureOrShutdown(isEnabled: boolean, userId: string, identifier?: string): void {
    this.latest = { isEnabled, userId, identifier };
    this.update();
    if (phoneOS === 'android') return;
    // The answer arrives at the listener.
    PermissionService.check('tracking').catch((error) =>
      logger.error('Could not check whether tracking is allowed', error),
    );
  }

  /** Events are dropped while the tracker isn't running. */
  sendEvent(name: string, data: object): void {
    if (!this.tracker) return;
    logger.info(`Attempting to send ${name} event to Kochava.`);
    try {
      this.tracker.sendEventWithDictionary(name, data);
    } catch (error) {
      logger.error(`Unable to send ${name} event to Kochava`, error);
    }
  }

  private update(): void {
    if (!this.latest) return;
    const { userId, identifier } = this.latest;
    const isEnabled = this.latest.isEnabled && this.isTrackingAllowed;
    if (isEnabled && !this.tracker) this.configure();
    if (!isEnabled && this.tracker) this.shutdown();
    if (this.tracker && userId !== this.linkedUserId) this.linkUser(userId, identifier);
  }

  private shutdown(): void {
    this.tracker = undefined;
    this.linkedUserId = undefined;
    try {
      kochava.shutdown(true);
    } catch (error) {
      logger.error('Failed to shut down Kochava SDK', error);
    }
  }

  private linkUser(userId: string, identifier = ''): void {
    logger.info(`Attempting to change Kochava User Link. New user id is: ${userId}`);
    try {
      kochava.registerIdentityLink(userId, identifier);
      this.linkedUserId = userId;
    } catch (error) {
      logger.error('Unable to change Kochava User Link', error);
    }
  }
}

export const KochavaService = new KochavaServiceImpl();
