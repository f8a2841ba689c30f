import { logger } from '@/core/api/logger';
import { useLoaded } from '@/core/streams/useLoaded';
import { DynamicContentService } from './DynamicContentService';

/** Loads one content component, once for each id. A failure is logged, and passed to `onError` if it needs showing. */
export const useDynamicComponent = (componentId: string, onError?: (error: Error) => void) =>
  useLoaded(
    (id) => DynamicContentService.getComponent(id),
    componentId,
    (error) => {
      logger.error('Error loading dynamic component', error);
      onError?.(error);
    },
  );
