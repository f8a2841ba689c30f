import { logger } from '@/core/api/logger';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { DynamicContentService } from './DynamicContentService';

/** Loads one content component, once for each id. */
export const useDynamicComponent = (componentId: string) =>
  usePlainObservable(
    (componentId$) => componentId$.pipe(switchMapWithLoading((id) => DynamicContentService.getComponent(id))),
    [componentId],
    { retryOnScreenFocus: false, onError: (error) => logger.error('Error loading dynamic component', error) },
  );
