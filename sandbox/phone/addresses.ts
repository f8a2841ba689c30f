import { serverOrigin } from './serverOrigin';

const prefix = `${serverOrigin}/__sandbox/`;

/** Returns where the sandbox serves an https address. Other addresses stay as they are. */
export const toSandbox = (url: string) =>
  url.startsWith(`${serverOrigin}/`) ? url : url.replace(/^https:\/\//, prefix);

export const fromSandbox = (url: string) => url.replace(prefix, 'https://');

/** Routes the source of a picture or video: an address, or a record with one. Bundled assets stay as they are. */
export function routeSource<Source>(source: Source): Source {
  if (typeof source === 'string') return toSandbox(source) as Source;
  const { uri } = Object(source);
  return typeof uri === 'string' ? { ...source, uri: toSandbox(uri) } : source;
}
