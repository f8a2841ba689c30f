import { useEffect } from 'react';
import { logger } from '@/core/api/logger';
import { useObservable } from '@/core/streams/useObservable';
import { PromoBannerView } from './PromoBannerView';
import { loadBanner, trackBannerEvent } from './promoBanner';

/** The retailer's current promotion, if there is one. Each title is reported once, and so is the lack of a banner. */
export function HomePromoBanner() {
  const { data: banner, loading } = useObservable(loadBanner, [], {
    onError: (error) => logger.error('Error reading the promotion banner', error),
  });
  const title = banner?.titleText;

  useEffect(() => {
    if (loading) return;
    if (title === undefined) trackBannerEvent('promo_not_shown');
    else trackBannerEvent('view_promo', { promotion_name: title.toLowerCase() });
  }, [loading, title]);

  return banner ? <PromoBannerView banner={banner} /> : null;
}
