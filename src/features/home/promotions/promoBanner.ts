import { map } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { asText } from '@/core/texts/asText';
import type { CardColorScheme } from '../loyalty/colorSchemes';
import { asImageUrl } from './flagContent';

/** A text that the flag leaves out is "". */
export interface PromoBanner {
  titleText: string;
  /** Markdown. */
  bodyText: string;
  /** Markdown: the footnote. */
  additionalText: string;
  image: string;
  action: string;
  colorScheme?: CardColorScheme;
}

export const loadBanner = () =>
  LaunchDarklyService.retrieveFlag$<{ banner?: Partial<PromoBanner> }>(
    LaunchDarklyFlags.ConfigureHomePromoBanner,
    {},
  ).pipe(
    map(({ banner }): PromoBanner | undefined =>
      banner
        ? {
            titleText: asText(banner.titleText),
            bodyText: asText(banner.bodyText),
            additionalText: asText(banner.additionalText),
            image: asImageUrl(banner.image),
            action: asText(banner.action),
            colorScheme: banner.colorScheme,
          }
        : undefined,
    ),
  );

export const trackBannerEvent = (
  eventName: 'view_promo' | 'promo_not_shown' | 'link_click',
  params?: object,
) =>
  AnalyticsService.trackCustomEvent({
    eventName,
    eventParams: { site_module: 'promotion banner', ...params },
  });
