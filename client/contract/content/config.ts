/*
 * Describes the API's own configuration, and the client id and source URL used to look up a web
 * site for a client application.
 */
import { z } from 'zod';
import { schemas } from '../registry/schemas';

const PackageInfoSchema = z.object({
  version: z.string().meta({ description: 'Version of the API' }),
  build: z.string().meta({ description: 'Build of the API' }),
});

/**
 * Adds the optional settings to the version and build. If publicURLs is present, both of its URLs
 * are required; proxyInfo takes any keys, but its values must be strings.
 */
export const ConfigResponseSchema = schemas.register(
  'ConfigResponseSchema',
  PackageInfoSchema.extend({
    publicURLs: z
      .object({
        base: z.string().meta({ description: 'The public base URL' }),
        baseForProductImages: z.string().meta({ description: 'The base URL of product images' }),
      })
      .optional(),
    proxyInfo: z.record(z.string(), z.string()).optional(),
  }),
);

export const ClientIdParamSchema = z.object({
  clientId: z.string().meta({ description: 'The client application', example: 'native_app' }),
});

export const SourceUrlSchema = schemas.register(
  'SourceUrl',
  z.object({
    source: z.string().meta({
      description: 'Public URL of the web site for the client, which resolves relative links against it',
    }),
  }),
);

export type ConfigResponse = z.infer<typeof ConfigResponseSchema>;
export type SourceUrl = z.infer<typeof SourceUrlSchema>;
