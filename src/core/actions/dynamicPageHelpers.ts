import { parseUrl } from '../texts/parseUrl';
import { toUpperSnakeCase } from '../texts/toUpperSnakeCase';

const DYNAMIC_PAGE_PATHNAME_REGEX = /\/o\/(.+)/;

/** Returns the content service's id for the page behind a link: "/o/oil-change" is "WEB_O_OIL_CHANGE". */
export function getDynamicPageId(url: string): string | undefined {
  const page = DYNAMIC_PAGE_PATHNAME_REGEX.exec(parseUrl(url).pathName)?.[1];
  return page && `WEB_O_${toUpperSnakeCase(page)}`;
}

/** The name of a card list in analytics. */
export const generateCardListTitle = (heading: string, subheading: string): string =>
  `${heading} ${subheading}`.trim().toLowerCase();
