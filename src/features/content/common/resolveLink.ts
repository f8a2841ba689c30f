import { parseUrl } from '@/core/texts/parseUrl';
import { resolveUrl } from '@/core/texts/urlUtils';

/** Resolves a record's link against `base`, unless it has a scheme, such as "tel:". */
export const resolveLink = (link: string, base?: string): string =>
  parseUrl(link).scheme ? link : resolveUrl(link, base);
