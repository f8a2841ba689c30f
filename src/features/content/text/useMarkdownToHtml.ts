import { logger } from '@/core/api/logger';
import { useLoaded } from '@/core/streams/useLoaded';
import { convertMarkdownToHtml } from './convertMarkdownToHtml';

/** Converts each value of the text once. There is no `data` for a blank text or after a failure. */
export const useMarkdownToHtml = (markdownText: string) =>
  useLoaded(convertMarkdownToHtml, markdownText, (error) =>
    logger.error('Error converting markdown to HTML', error),
  );
