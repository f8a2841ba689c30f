import { parseUrl } from '../texts/parseUrl';

const SELF_SERVED_BUNDLE_BUILDER_REGEX = /\/projects\/(.+)/;

/** "/projects/brakes" leads to the builder "brakes". */
export const getSelfServedBundleBuilderId = (url: string): string | undefined =>
  SELF_SERVED_BUNDLE_BUILDER_REGEX.exec(parseUrl(url).pathName)?.[1];
