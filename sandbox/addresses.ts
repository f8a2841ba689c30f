import environment from '../environments/sandbox.json';

/** The shop's website, whose pages and pictures the app shows. */
export const websiteUrl = `https://${environment.ASSOCIATED_ORV_WEBSITE_DOMAIN}`;

/** Where the app finds its commerce API. */
export const commerceApiUrl = `${websiteUrl}${environment.RIRI_URL_SUFFIX}/v33`;

/** The sandbox's own path for an https address of the app: `/__sandbox/<host>/<path>`. */
export const toSandboxPath = (appUrl: string) => appUrl.replace('https:/', '/__sandbox');

/** Converts a sandbox path back to the https address that the app requested. */
export const toAppUrl = (sandboxPath: string) => sandboxPath.replace('/__sandbox', 'https:/');
