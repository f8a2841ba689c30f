import { logger } from '@/core/api/logger';
import { ToastService } from '@/core/toasts/ToastService';
import { marketingCloud } from '@/platform/vendors/marketingCloud';

/** The SDK itself writes to the phone's log; only on iOS it also tells us what, for the app's own log. */
export async function logSalesforceMarketingCloudSdkState(): Promise<void> {
  const answer = marketingCloud.logSdkState();
  if (!answer) {
    ToastService.showWarningToast("Couldn't log Salesforce Marketing Cloud SDK state");
    return;
  }
  try {
    logger.debug('Salesforce Marketing Cloud SDK state ', JSON.parse(await answer));
    ToastService.showInformativeToast('Salesforce Marketing Cloud SDK state logged successfully');
  } catch (error) {
    logger.warn('The state of the Salesforce Marketing Cloud SDK could not be read', error);
  }
}
