import { buildConfig } from '@/platform/runtime/buildConfig';
import { parseUrl } from './parseUrl';

/** Of the retailer's website, without a "/" at the end. */
export const websiteUrl = `https://${buildConfig('ASSOCIATED_ORV_WEBSITE_DOMAIN')}`;

/** @public Whether the address says by itself where it leads. */
export function isAbsolute(url: string): boolean {
  const { scheme, hostName } = parseUrl(url);
  return !!scheme && !!hostName;
}

/** Makes a full address of one that content, images or configuration give. */
export function resolveUrl(url: string, base = websiteUrl): string {
  if (isAbsolute(url)) return url;
  if (url.startsWith('//')) return `https:${url}`;
  // As texts: what merely looks like an address ("javascript:...") becomes a path of the website.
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

/** These run code, show what only this app should see, or start any part of any app. */
const unsafeSchemes = ['javascript', 'vbscript', 'data', 'blob', 'file', 'content', 'intent', 'android-app'];

export const hasUnsafeScheme = (url: string): boolean => unsafeSchemes.includes(parseUrl(url).scheme ?? '');
