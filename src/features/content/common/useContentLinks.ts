import { resolveUrl } from '@/core/texts/urlUtils';
import { useAppActions } from '@/ui/base/useAppActions';
import { asText } from './asText';

/** Runs the links of a record as app actions. An empty link does nothing. */
export function useContentLinks(baseUrl?: string) {
  const { createAndExecuteAppAction } = useAppActions();
  return {
    /** Resolves the link against `baseUrl` first. */
    follow(link: string | undefined) {
      const url = asText(link);
      if (url) createAndExecuteAppAction(resolveUrl(url, asText(baseUrl) || undefined));
    },
    followAsIs: (link: string | undefined) => createAndExecuteAppAction(asText(link)),
  };
}
