import { buildConfig } from '@/platform/runtime/buildConfig';

/** The commerce API's base URL, without the version. */
export const RIRI_URL = `https://${buildConfig('ASSOCIATED_ORV_WEBSITE_DOMAIN') ?? ''}${buildConfig('RIRI_URL_SUFFIX') ?? ''}`;
