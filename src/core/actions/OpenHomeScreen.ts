import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { CampaignAppAction } from './CampaignAppAction';

export class OpenHomeScreen extends CampaignAppAction {
  static match(url: string, isDeepLinkAction?: boolean): OpenHomeScreen | undefined {
    if (parseUrl(url).pathName !== '/') return undefined;
    return new OpenHomeScreen({ url, isDeepLinkAction });
  }

  execute() {
    const { campaignData } = this;
    return this.open('Home', () => NavigationService.navigate(Routes.Home({ campaignData })));
  }

  fallback() {
    return undefined;
  }
}
