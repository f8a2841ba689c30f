import { defer, of } from 'rxjs';
import { GUEST_ORDER_DETAILS_PATH_PREFIX } from '../catalog/WebsiteUrlBuilder';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl, sanitizeQueryValue } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';

type OrderInformation =
  { krypto: string; isLegacyLink: boolean } | { orderId: string; validationMap: string };

/** Opens a guest's order, using the secrets in the link. */
export class OpenOrderDetails extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenOrderDetails | undefined {
    if (parseUrl(url).pathName !== GUEST_ORDER_DETAILS_PATH_PREFIX) return undefined;
    return new OpenOrderDetails({ url, isDeepLinkAction });
  }

  getOrderInformation(): OrderInformation {
    const [krypto, isLegacyLink, orderId, validationMap] = (
      ['krypto', 'isLegacyLink', 'transactionId', 'validationMap'] as const
    ).map((name) => sanitizeQueryValue(this.query[name]));
    if (krypto) return { krypto, isLegacyLink: isLegacyLink?.toLowerCase() !== 'false' };
    if (orderId && validationMap) return { orderId, validationMap };
    throw new Error('Missing krypto or (transactionId, validationMap) parameter in OrderDetails URL');
  }

  execute() {
    return defer(() => {
      const { campaignData } = this;
      const target = Routes.OrderDetails({ ...this.getOrderInformation(), campaignData });
      this.beforeExecute('OrderDetails');
      NavigationService.navigate(target);
      return of(undefined);
    });
  }
}
