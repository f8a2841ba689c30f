import { buildConfig } from '@/platform/runtime/buildConfig';

/** Address of the commerce API, without its version. */
export const RIRI_URL = `https://${buildConfig('ASSOCIATED_ORV_WEBSITE_DOMAIN') ?? ''}${buildConfig('RIRI_URL_SUFFIX') ?? ''}`;
