import { parseUrl } from '../texts/parseUrl';
import { toUpperSnakeCase } from '../texts/toUpperSnakeCase';

const DYNAMIC_PAGE_PATHNAME_REGEX = /\/o\/(.+)/;

/** The name by which the content service knows the page behind a link: "/o/oil-change" is "WEB_O_OIL_CHANGE". */
export function getDynamicPageId(url: string): string | undefined {
  const page = DYNAMIC_PAGE_PATHNAME_REGEX.exec(parseUrl(url).pathName)?.[1];
  return page && `WEB_O_${toUpperSnakeCase(page)}`;
}

/** What analytics call a list of cards. */
export const generateCardListTitle = (heading: string, subheading: string): string =>
  `${heading} ${subheading}`.trim().toLowerCase();
