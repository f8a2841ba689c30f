import { z } from 'zod';
import { commonHeaderRegistry } from './commonHeaderRegistry';
import { getSchemaParamName } from './getSchemaParamName';
import { schemaStringAsBoolean } from './schemaStringAs';

const text = z.string().min(1);

/** The headers that any request may carry: id, name, schema, description, example. */
const commonHeaders = [
  ['os', 'orv-b2c-os', text, "Operating System ('ios', 'android', 'windows', 'macos', 'web')", 'ios'],
  ['client', 'orv-b2c-client', text, "Client Identifier ('native_app')", 'native_app'],
  ['device', 'orv-b2c-device', text, "Device Description ('tablet', 'mobile', 'desktop')", 'mobile'],
  [
    'authMethod',
    'x-auth-method',
    z.enum(['json-web-token', 'cookie-token']),
    "The used authentication method ('json-web-token' or 'cookie-token').",
    'json-web-token',
  ],
  ['pricingToken', 'x-pricing-token', text, 'A pricing token used for user specific pricing data.'],
  [
    'apiKey',
    'x-api-key',
    text,
    'The api key to be used when accessing RIRI. Also used as an access token for certain endpoints.',
  ],
  [
    'requestId',
    'orv-b2c-requestid',
    text,
    'The ORV request id. For internal use only.',
    'b6f0c1de-3a0f-4c55-9a5e-0d2f4f6f1c11',
  ],
  ['userId', 'orv-b2c-sdk-user-id-for-debugging', text, 'The user id. For internal use only.', '1111111'],
  [
    'userType',
    'orv-b2c-sdk-user-type-for-debugging',
    z.enum(['generic', 'guest', 'registered', 'guest-or-registered']),
    'The user type. For internal use only.',
    'registered',
  ],
  [
    'sdkVersion',
    'orv-b2c-sdk-version',
    text,
    'The version of the client SDK. For internal use only.',
    '22.0.0-alpha.7',
  ],
  [
    'akamaiConfigLog',
    'x-akamai-config-log-detail',
    schemaStringAsBoolean('x-akamai-config-log-detail'),
    'An akamai config header for log detail. For internal use only.',
    true,
  ],
  [
    'akamaiEdgescape',
    'x-akamai-edgescape',
    text,
    'An akamai header used for localizing the user.',
    'georegion=246,country_code=US,region_code=NC,city=RALEIGH,dma=560,msa=6640,areacode=919,county=WAKE,fips=37183,lat=35.7721,long=-78.6386,timezone=EST,zip=27601-27617+27619,continent=NA,throughput=vhigh,bw=5000,asnum=7018,location_id=0',
  ],
  [
    'userAgent',
    'user-agent',
    text,
    'The user device agent.',
    'com.orv.mobile.debug/1.0.0-main-debug-2021-03-04T10:00:00Z-4f2a91c (iOS;14.1) Mobile,Apple,iPhone12,1F3A',
  ],
] as const;

const records = commonHeaders.map(([id, name, record, description, example]) =>
  commonHeaderRegistry.registerParameter(
    id,
    record.meta({
      param: {
        in: 'header',
        name,
        description,
        example,
        ...(id === 'sdkVersion' && { allowReserved: true }),
      },
    }),
  ),
);

/** Every route's headers, all optional, by name. */
export const defaultHeaders: Record<string, z.ZodType> = Object.fromEntries(
  records.map((record) => [getSchemaParamName(record), record.optional()]),
);

/** The header for routes that require the client to identify itself. */
export const clientHeader = records[1] as z.ZodType;

export const AuthSourceHeader = commonHeaderRegistry.registerParameter(
  'authSource',
  z
    .string()
    .optional()
    .meta({
      param: {
        in: 'header',
        name: 'orv-b2c-auth-source',
        description: 'The auth source from the user login request happening',
        example: 'system',
      },
    }),
);

export const AuthorizationHeader = text.meta({
  param: {
    in: 'header',
    name: 'authorization',
    description: 'ORV Identity Authorization Token',
    example: 'Bearer <token>',
  },
});
