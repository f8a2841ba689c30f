import { commerceApiUrl } from '../addresses';

/** Whether an https address of the app is one that a rule or a filter means by its path. */
export function matchesPath(pattern: string, appUrl: string): boolean {
  const [address = ''] = appUrl.split('?');
  const path = address.startsWith(`${commerceApiUrl}/`)
    ? address.slice(commerceApiUrl.length)
    : address.replace(/^https:\/\/[^/]*/, '');
  const expression = pattern.replace(/[\\^$.+?()[\]{}|]/g, '\\$&').replaceAll('*', '.*');
  return new RegExp(`^${expression}/?$`).test(path);
}
