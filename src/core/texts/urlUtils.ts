import { buildConfig } from '@/platform/runtime/buildConfig';
import { parseUrl } from './parseUrl';

/** The retailer's website, without a trailing "/". */
export const websiteUrl = `https://${buildConfig('ASSOCIATED_ORV_WEBSITE_DOMAIN')}`;

/** A scheme and the beginning of a host. Like a browser, it minds neither blanks before nor lost slashes after "https:". */
const absoluteUrl = /^\s*(https?:[/\\]*|[a-z][a-z\d+.-]*:\/\/)[^\s/\\?#]/i;

/** Resolves a URL from content, images or configuration to an absolute one. It is called for every picture, so it parses nothing. */
export function resolveUrl(url: string, base = websiteUrl): string {
  if (absoluteUrl.test(url)) return url;
  if (url.startsWith('//')) return `https:${url}`;
  // Joined as strings, so that a pseudo-URL ("javascript:...") becomes a path on the website.
  return `${base.replace(/\/$/, '')}/${url.replace(/^\//, '')}`;
}

export const constructUri = (url: string | undefined): string | undefined =>
  url ? resolveUrl(url) : undefined;

export const getSecureUrl = (url: string): string => url.replace(/^http:\/\//, 'https://');

export const resolveImageUrlAttr = <Item extends { image: string }>(item: Item): Item => ({
  ...item,
  image: resolveUrl(item.image),
});

export const stripUrlParameters = (url: string): string => url.split('?', 1)[0] ?? '';

/** These schemes run code, expose the app's private data, or launch any component of any app. */
const unsafeSchemes = ['javascript', 'vbscript', 'data', 'blob', 'file', 'content', 'intent', 'android-app'];

export const hasUnsafeScheme = (url: string): boolean => unsafeSchemes.includes(parseUrl(url).scheme ?? '');
