import { phoneOS } from '@/platform/device/phone';
import { marketingCloud } from '@/platform/vendors/marketingCloud';

export const MarketingCloudModule = {
  /** Has links in notifications and messages handed to the app; on Android they are anyway. */
  enableUrlHandling(): void {
    if (phoneOS === 'ios') marketingCloud.enableUrlHandling();
  },
};
