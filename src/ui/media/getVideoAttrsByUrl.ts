import { parseUrl, sanitizeQueryValue, type UrlQuery } from '@/core/texts/parseUrl';
import { resolveUrl } from '@/core/texts/urlUtils';
import type { VideoDescriptor } from './VideoDescriptor';

const YOUTUBE_SHORT_LINK_DOMAIN = 'youtu.be';
const YOUTUBE_WEB_DOMAIN = 'youtube.com';
const EMBED_PATH = '/embed/';

/** Editors sometimes append parameters to a link with a second "?". */
const sanitizeYouTubeVideoIdFromQuery = ({ v }: UrlQuery) => sanitizeQueryValue(v)?.split('?', 1)[0];

const youTube = (id?: string): VideoDescriptor | undefined =>
  id ? { source: 'youtube', data: id } : undefined;

/** Returns how to play the video at an address; undefined for a YouTube address that names no video. */
export function getVideoAttrsByUrl(url: string): VideoDescriptor | undefined {
  const { hostName = '', pathName, query } = parseUrl(resolveUrl(url, ''));
  if (hostName.endsWith(YOUTUBE_SHORT_LINK_DOMAIN)) return youTube(pathName.slice(1));
  if (!hostName.endsWith(YOUTUBE_WEB_DOMAIN)) return { source: 'url', data: url };
  if (pathName.startsWith(EMBED_PATH)) return youTube(pathName.slice(EMBED_PATH.length));
  return pathName.startsWith('/watch') ? youTube(sanitizeYouTubeVideoIdFromQuery(query)) : undefined;
}
