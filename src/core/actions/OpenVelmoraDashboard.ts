import { NavigationService } from '../navigation/NavigationService';
import { Routes } from '../navigation/Routes';
import { parseUrl } from '../texts/parseUrl';
import type { LinkParams } from './CampaignAppAction';
import { type DashboardSection, dashboardSections } from './dashboardSections';
import { OpenScreenOrHome } from './OpenScreenOrHome';

/** "/web/VelmoraRewards#gas-rewards" opens the loyalty dashboard at that section. */
export class OpenVelmoraDashboard extends OpenScreenOrHome {
  static match(url: string, isDeepLinkAction?: boolean): OpenVelmoraDashboard | undefined {
    const { path, fragment } = parseUrl(url);
    if (!path.startsWith('/web/VelmoraRewards')) return undefined;
    return new OpenVelmoraDashboard({ url, isDeepLinkAction }, getRouteParams(fragment));
  }

  constructor(
    params: LinkParams,
    readonly routeParams: { expandedSection?: DashboardSection },
  ) {
    super(params);
  }

  execute() {
    return this.open('Velmora', () => NavigationService.navigate(Routes.Velmora(this.routeParams)));
  }
}

function getRouteParams(fragment: string) {
  const expandedSection = dashboardSections.find((section) => fragment === `#${section}`);
  return expandedSection ? { expandedSection } : {};
}
