import { z } from 'zod';

/** The decoded bearer token that holds a browser's login cookies. */
export const COOKIE_TOKEN_SCHEMA = z.looseObject({
  tokenType: z.literal('wcs-cookies'),
  cookies: z.array(z.looseObject({ name: z.string(), value: z.string() })),
});
