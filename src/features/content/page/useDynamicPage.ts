import { tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { logger } from '@/core/api/logger';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { DynamicContentService } from './DynamicContentService';

function loadPage(pageId: string) {
  const track = (label: string) =>
    AnalyticsService.trackGAEvent({ category: pageId, action: 'dynamic content render', label });
  return DynamicContentService.getComponent(pageId).pipe(
    tap({
      next: ({ result }) => track(result === 'component' ? 'successful' : 'not_supported'),
      error: () => track('error'),
    }),
  );
}

/** Loads the component that makes up a page, once for each id, and reports the outcome to analytics. */
export const useDynamicPage = (pageId: string) =>
  usePlainObservable((pageId$) => pageId$.pipe(switchMapWithLoading(loadPage)), [pageId], {
    retryOnScreenFocus: false,
    onError: (error) => logger.error('Error loading dynamic page', error),
  });
