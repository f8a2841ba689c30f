import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';

export class OpenBatteryRecommender extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenBatteryRecommender | undefined {
    if (parseUrl(url).pathName !== '/s/battery-finder') return undefined;
    return new OpenBatteryRecommender({ url, isDeepLinkAction });
  }

  execute() {
    return this.open('BatteryRecommenderSelectVehicle', () =>
      NavigationService.navigate(Routes.BatteryRecommenderSelectVehicle({ campaignData: this.campaignData })),
    );
  }
}
