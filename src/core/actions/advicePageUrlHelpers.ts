import { parseUrl } from '../texts/parseUrl';
import { stripUrlParameters } from '../texts/urlUtils';

const ADVICE_PAGE_PATH_REGEX = /^\/r\//;
const ADVICE_PAGE_SEARCH_PATH_REGEX = /^\/r\/search/;

/** With the query, which such pages read. */
export function getAdvicePagePath(url: string): string | undefined {
  const { path } = parseUrl(url);
  return ADVICE_PAGE_PATH_REGEX.test(path) ? path : undefined;
}

export const getTrackingId = stripUrlParameters;

export const isSearchUrl = (url: string): boolean => ADVICE_PAGE_SEARCH_PATH_REGEX.test(parseUrl(url).path);
