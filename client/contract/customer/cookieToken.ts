import { z } from 'zod';

/** What the bearer token of a browser's login cookies holds, once decoded. */
export const COOKIE_TOKEN_SCHEMA = z.looseObject({
  tokenType: z.literal('wcs-cookies'),
  cookies: z.array(z.looseObject({ name: z.string(), value: z.string() })),
});
