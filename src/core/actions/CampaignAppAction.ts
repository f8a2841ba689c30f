/*
 * Gives the actions for website links their shared start: it reads the campaign values from the
 * URL, and reports the visit when a screen opens. The constructor only parses; analytics and
 * campaign data are touched when the observable from `open` is subscribed to. Subclasses supply
 * `execute` and `fallback`. Links followed inside the app carry their campaign values along but
 * change no stored campaign.
 */
import { defer, type Observable, of } from 'rxjs';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { CampaignDataService } from '../analytics/CampaignDataService';
import { EventCategory } from '../analytics/EventCategory';
import type { CampaignData } from '../navigation/routeParams';
import { parseUrl, sanitizeQueryValue, type UrlQuery } from '../texts/parseUrl';
import { stripUrlParameters } from '../texts/urlUtils';
import type { AppAction } from './AppAction';

export interface LinkParams {
  url?: string;
  /** The link came from outside the app, at launch or while it was running. */
  isDeepLinkAction?: boolean;
}

/**
 * Other parameters stay available in `query` but do not reach the campaign data.
 */
const campaignKeys = [
  'clickid',
  'utm_medium',
  'utm_source',
  'utm_campaign',
  'utm_content',
  'utm_term',
  'c3ch',
  'c3nid',
  'gclid',
] as const;

/** Base class for website links, which are tracked and may belong to a campaign. */
export abstract class CampaignAppAction implements AppAction {
  readonly query: UrlQuery;
  readonly campaignData: CampaignData = {};

  constructor(readonly params: LinkParams = {}) {
    this.query = parseUrl(params.url ?? '').query;
    for (const key of campaignKeys) {
      const value = sanitizeQueryValue(this.query[key]);
      // Absent keys are left out instead of set to undefined, so a link without a campaign has
      // `{}` here.
      if (value !== undefined) this.campaignData[key] = value;
    }
  }

  abstract execute(): Observable<unknown>;
  abstract fallback(): AppAction | undefined;

  /** Opens a screen when subscribed to; `screen` names it in the analytics. */
  protected open(screen: string, navigate: () => void): Observable<void> {
    // Because of defer, an error thrown by `navigate` reaches the subscriber as an error of the
    // observable, where Fallback can catch it.
    return defer(() => {
      this.beforeExecute(screen);
      navigate();
      return of(undefined);
    });
  }

  protected beforeExecute(screen: string): void {
    this.trackExternalLink(screen);
    this.setCampaignDataIfNeeded();
  }

  private trackExternalLink(screen: string): void {
    const { url, isDeepLinkAction } = this.params;
    if (!url || !isDeepLinkAction) return;
    AnalyticsService.trackGAEvent(
      { category: EventCategory.ExternalLinkToApp, action: 'unknown', label: stripUrlParameters(url) },
      screen,
    );
  }

  private setCampaignDataIfNeeded(): void {
    if (!this.params.isDeepLinkAction) return;
    const { clickid, utm_source } = this.campaignData;
    CampaignDataService.setFirebaseCampaignData(this.campaignData);
    // `?clickid=7&utm_source=a` stores both values, while `?gclid=9` has no click id and clears
    // what an earlier link stored.
    CampaignDataService.setTealiumCampaignData(clickid ? { clickid, utm_source } : undefined);
  }
}
