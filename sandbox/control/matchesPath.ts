import { commerceApiUrl } from '../addresses';

/** Whether an https address matches the path pattern of a rule or a filter. */
export function matchesPath(pattern: string, appUrl: string): boolean {
  const [address = ''] = appUrl.split('?');
  const path = address.startsWith(`${commerceApiUrl}/`)
    ? address.slice(commerceApiUrl.length)
    : address.replace(/^https:\/\/[^/]*/, '');
  const expression = pattern.replace(/[\\^$.+?()[\]{}|]/g, '\\$&').replaceAll('*', '.*');
  return new RegExp(`^${expression}/?$`).test(path);
}
