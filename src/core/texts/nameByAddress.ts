import { parseUrl } from './parseUrl';

/** Labels an image-only link with the last words in its path: "/brands/kestrel-grip/12" is "kestrel grip". */
export function nameByAddress(action = ''): string {
  const segments = parseUrl(action).pathName.split('/').reverse();
  const words = segments.find((segment) => /^[a-z][a-z-]+$/i.test(segment));
  return words?.replaceAll('-', ' ') ?? 'Open link';
}
