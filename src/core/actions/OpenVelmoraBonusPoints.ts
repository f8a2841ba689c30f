import { DealsPage } from '@client/contract/content/dealEnums';
import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';

/** "/o/velmora/bonus-points" opens the loyalty programme's deals. */
export class OpenVelmoraBonusPoints extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenVelmoraBonusPoints | undefined {
    if (parseUrl(url).pathName !== '/o/velmora/bonus-points') return undefined;
    return new OpenVelmoraBonusPoints({ url, isDeepLinkAction });
  }

  execute() {
    return this.open('Velmora Coupons and Deals', () =>
      NavigationService.push(Routes.CouponsAndDeals({ pageToken: DealsPage.Velmora })),
    );
  }
}
