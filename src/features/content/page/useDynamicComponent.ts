import { logger } from '@/core/api/logger';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { DynamicContentService } from './DynamicContentService';

/** Loads one content component, once for each id. A failure is logged, and passed to `onError` if it needs showing. */
export const useDynamicComponent = (componentId: string, onError?: (error: Error) => void) =>
  usePlainObservable(
    (componentId$) => componentId$.pipe(switchMapWithLoading((id) => DynamicContentService.getComponent(id))),
    [componentId],
    {
      retryOnScreenFocus: false,
      onError: (error) => {
        logger.error('Error loading dynamic component', error);
        onError?.(error);
      },
    },
  );
