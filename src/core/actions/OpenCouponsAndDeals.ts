import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';

export class OpenCouponsAndDeals extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenCouponsAndDeals | undefined {
    if (parseUrl(url).pathName !== '/o/orvane-auto-parts-coupons-and-deals') return undefined;
    return new OpenCouponsAndDeals({ url, isDeepLinkAction });
  }

  execute() {
    return this.open('CouponsAndDeals', () => NavigationService.push(Routes.CouponsAndDeals()));
  }
}
