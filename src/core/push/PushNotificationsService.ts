import { lastValueFrom } from 'rxjs';
import { type PermissionStatus, permissions } from '@/platform/device/permissions';
import { marketingCloud } from '@/platform/vendors/marketingCloud';
import { APIClient } from '../api/APIClient';
import { logger } from '../api/logger';
import { createServerRecord } from '../streams/createServerRecord';
import { toItsEnd } from '../streams/toItsEnd';
import { MobilePushAttributes } from './MobilePushAttributes';
import { PushPermissionStatus } from './PushPermissionStatus';

const preference = createServerRecord(() => APIClient.user.getPushNotificationPreference());

/** Push notifications: whether they are allowed, whether the user wants them, and whom the marketing cloud sends to. */
export const PushNotificationsService = {
  /** Identifies the user to the marketing cloud. */
  setContactKey: (userId: string): void => marketingCloud.setContactKey(userId),

  async getPushPermissionStatus(): Promise<PushPermissionStatus> {
    try {
      const status = await permissions.check('NOTIFICATIONS');
      if (status === 'granted') return PushPermissionStatus.Granted;
      if (status === 'blocked') return PushPermissionStatus.NotAllowed;
    } catch (error) {
      logger.error('Push Notifications: Unexpected error when checking push permissions ', error);
    }
    return PushPermissionStatus.Unknown;
  },

  async setAttribute(name: MobilePushAttributes, value: string): Promise<void> {
    try {
      await marketingCloud.setAttribute(name, value);
    } catch (error) {
      logger.error('Push Notifications: Unexpected error when setting attribute value ', error);
    }
  },

  requestNotificationPermission: (): Promise<PermissionStatus> => permissions.request('NOTIFICATIONS'),

  /** Applies the user's saved preference to this phone. Also resolves with false if it can't be read. */
  async retrieveAndSyncUserPushPreference(): Promise<boolean> {
    try {
      const { shouldReceivePushNotifications } = await lastValueFrom(preference.read());
      PushNotificationsService.togglePushNotifications(shouldReceivePushNotifications);
      return shouldReceivePushNotifications;
    } catch (error) {
      logger.error('Push Notifications: Could not retrieve user push preference', error);
      return false;
    }
  },

  /** Saves the user's choice and applies it. If saving fails, nothing changes. */
  async savePushPreference(isWanted: boolean): Promise<void> {
    await lastValueFrom(toItsEnd(preference.change(APIClient.user.setPushNotificationPreference(isWanted))));
    PushNotificationsService.togglePushNotifications(isWanted);
  },

  /** The same, where nothing on the screen depends on the outcome. */
  async updateUserPushPreference(isWanted: boolean): Promise<void> {
    try {
      await PushNotificationsService.savePushPreference(isWanted);
    } catch (error) {
      logger.error('Push Notifications: Could not update user push preference.', error);
    }
  },

  togglePushNotifications(isOn: boolean): void {
    try {
      if (isOn) marketingCloud.enablePush();
      else marketingCloud.disablePush();
    } catch (error) {
      logger.error(`Push Notifications: Could not set receiving of push notifications to ${isOn}`, error);
      return;
    }
    void PushNotificationsService.setAttribute(MobilePushAttributes.IsPushEnabled, isOn ? 'True' : 'False');
  },
};
