import { phoneOS } from '@/platform/device/phone';
import { marketingCloud } from '@/platform/vendors/marketingCloud';

export const MarketingCloudModule = {
  /** Routes links in notifications and messages to the app. Android always does. */
  enableUrlHandling(): void {
    if (phoneOS === 'ios') marketingCloud.enableUrlHandling();
  },
};
