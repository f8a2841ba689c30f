import { logger } from '@/core/api/logger';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { convertMarkdownToHtml } from './convertMarkdownToHtml';

/** Converts each value of the text once. There is no `data` for a blank text or after a failure. */
export const useMarkdownToHtml = (markdownText: string) =>
  usePlainObservable(
    (markdownText$) => markdownText$.pipe(switchMapWithLoading(convertMarkdownToHtml)),
    [markdownText],
    {
      retryOnScreenFocus: false,
      onError: (error) => logger.error('Error converting markdown to HTML', error),
    },
  );
