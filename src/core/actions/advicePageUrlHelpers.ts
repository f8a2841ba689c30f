import { parseUrl } from '../texts/parseUrl';
import { stripUrlParameters } from '../texts/urlUtils';

const ADVICE_PAGE_PATH_REGEX = /^\/r\//;
const ADVICE_PAGE_SEARCH_PATH_REGEX = /^\/r\/search/;

/** With the query, which such pages read. */
export function getAdvicePagePath(url: string): string | undefined {
  const { path } = parseUrl(url);
  return ADVICE_PAGE_PATH_REGEX.test(path) ? path : undefined;
}

/** What analytics call the page: its path alone. */
export const getTrackingId = stripUrlParameters;

/** Whether it is the page that searches the advice. */
export const isSearchUrl = (url: string): boolean => ADVICE_PAGE_SEARCH_PATH_REGEX.test(parseUrl(url).path);
