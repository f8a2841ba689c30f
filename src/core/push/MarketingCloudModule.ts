import { marketingCloud } from '@/platform/marketingCloud';
import { phoneOS } from '@/platform/phone';

export const MarketingCloudModule = {
  /** Has links in notifications and messages handed to the app; on Android they are anyway. */
  enableUrlHandling(): void {
    if (phoneOS === 'ios') marketingCloud.enableUrlHandling();
  },
};
