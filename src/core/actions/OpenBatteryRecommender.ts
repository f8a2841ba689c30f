import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import { OpenScreenOrHome } from './OpenScreenOrHome';
import { openAbove } from './openFromOutside';

export class OpenBatteryRecommender extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenBatteryRecommender | undefined {
    if (parseUrl(url).pathName !== '/s/battery-finder') return undefined;
    return new OpenBatteryRecommender({ url, isDeepLinkAction });
  }

  execute() {
    return this.open('BatteryRecommenderSelectVehicle', () =>
      openAbove(Routes.BatteryRecommenderSelectVehicle({ campaignData: this.campaignData })),
    );
  }
}
