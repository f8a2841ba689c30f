import { parseUrl } from '../texts/parseUrl';
import { stripUrlParameters } from '../texts/urlUtils';

const ADVICE_PAGE_PATH_REGEX = /^\/r\//;
const ADVICE_PAGE_SEARCH_PATH_REGEX = /^\/r\/search/;

/** Returns the path including the query, which advice pages read. */
export function getAdvicePagePath(url: string): string | undefined {
  const { path } = parseUrl(url);
  return ADVICE_PAGE_PATH_REGEX.test(path) ? path : undefined;
}

/** The page's id in analytics: its path without parameters. */
export const getTrackingId = stripUrlParameters;

/** Whether the URL is the advice search page. */
export const isSearchUrl = (url: string): boolean => ADVICE_PAGE_SEARCH_PATH_REGEX.test(parseUrl(url).path);
