import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import type { LinkParams } from './CampaignAppAction';
import { getDynamicPageId } from './dynamicPageHelpers';
import { OpenScreenOrHome } from './OpenScreenOrHome';

/** Opens a page managed in the content service. */
export class OpenDynamicPage extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenDynamicPage | undefined {
    const pageId = getDynamicPageId(url);
    return pageId ? new OpenDynamicPage({ url, isDeepLinkAction }, pageId) : undefined;
  }

  constructor(
    params: LinkParams,
    readonly pageId: string,
  ) {
    super(params);
  }

  execute() {
    const { pageId, campaignData } = this;
    return this.open('DynamicPage', () =>
      NavigationService.push(Routes.DynamicPage({ pageId, campaignData })),
    );
  }
}
