import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { getAdvicePagePath } from './advicePageUrlHelpers';
import type { LinkParams } from './CampaignAppAction';
import { OpenScreenOrHome } from './OpenScreenOrHome';

export class OpenAdvicePage extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenAdvicePage | undefined {
    const pagePath = getAdvicePagePath(url);
    return pagePath ? new OpenAdvicePage({ url, isDeepLinkAction }, pagePath) : undefined;
  }

  constructor(
    params: LinkParams,
    readonly pagePath: string,
  ) {
    super(params);
  }

  execute() {
    const { pagePath, campaignData } = this;
    return this.open('AdvicePage', () =>
      NavigationService.push(Routes.AdvicePage({ pagePath, campaignData })),
    );
  }
}
