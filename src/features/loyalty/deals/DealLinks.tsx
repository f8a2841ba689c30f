import type { DealLink } from '@client/contract/content/deal';
import { AppActionService } from '@/core/actions/AppActionService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getEventCategoryByRoute } from '@/core/analytics/analyticsEventParams';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useAppActions } from '@/ui/base/useAppActions';
import { ActionButton } from '@/ui/controls/ActionButton';

interface Props {
  links: DealLink[];
  dealTitle: string;
  openLinkEvenIfNotSupported: boolean;
}

/** The buttons at the foot of a deal's card. */
export function DealLinks({ links, dealTitle, openLinkEvenIfNotSupported }: Props) {
  const { createAndExecuteAppAction } = useAppActions();
  const follow = ({ url, text }: DealLink) => {
    const category = getLinkCategory(NavigationInspectorService.getCurrentRouteName());
    if (category) {
      AnalyticsService.trackGAEvent({ category, action: `button - ${text.toLowerCase()}`, label: dealTitle });
    }
    if (openLinkEvenIfNotSupported || AppActionService.match(url)) createAndExecuteAppAction(url);
    else NavigationService.navigate(Routes.Home());
  };
  return links.map((link, index) => (
    <ActionButton
      key={`${link.text} ${link.url}`}
      color={index % 2 === 0 && links.length > 1 ? 'diminished' : 'primary'}
      onPress={() => follow(link)}
    >
      {link.text}
    </ActionButton>
  ));
}

function getLinkCategory(routeName: string): string | undefined {
  const category = getEventCategoryByRoute(routeName);
  if (category === EventCategory.CouponsAndDeals || category === EventCategory.RebatesAndSweepstakes)
    return category;
  return routeName === 'Velmora' ? EventCategory.VelmoraOffersDrawer : undefined;
}
