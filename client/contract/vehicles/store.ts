import { z } from 'zod';
import { EmptyObjectSchema } from '../registry/emptySchemas';
import { schemaStringAsBoolean, schemaStringAsNumber } from '../registry/schemaStringAs';
import { schemas } from '../registry/schemas';
import { validCoordinates, ZipCodeSchema } from '../registry/textSchemas';
import { CoordinatesSchema } from './vehicle';

/** A time of day in the store's time zone. The pattern is documented but not enforced. */
const storeTime = (description: string, example: string) =>
  z.string().meta({ description, example, pattern: '^([0-1][0-9]|[2][0-3]):([0-5][0-9])$' });

const openingTimes = {
  open: storeTime('The opening time, in store local time', '07:30'),
  close: storeTime('The closing time, in store local time', '19:00'),
};

export const WeekdaySchema = schemas.register(
  'Weekday',
  z.enum(['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday']),
);

export const OpenHoursSchema = schemas.register(
  'OpenHours',
  z.object({
    weekDayIndex: z.number().meta({ description: 'The zero-based weekday number, with 0 for Sunday' }),
    weekDay: WeekdaySchema,
    ...openingTimes,
  }),
);

const date = z.string().meta({ description: 'The date as YYYY-MM-DD' });

export const HoursByDateSchema = schemas.register(
  'HoursByDate',
  z.discriminatedUnion('isClosed', [
    z.object({ date, isClosed: z.literal(true) }),
    z.object({ date, isClosed: z.literal(false), ...openingTimes }),
  ]),
);

export const StoreBannerSchema = schemas.register(
  'StoreBanner',
  z.enum(['ORV', 'BX Corp', 'BX IND']).meta({ description: 'The banner a store trades under' }),
);

export const InStoreServiceSchema = schemas.register(
  'InstoreService',
  z
    .object({
      service: z.string().meta({ description: 'The name of the service' }),
      description: z.string(),
      image: z.string().optional().meta({ description: 'The URL of an image of the service' }),
      moreInfoUrl: z.string().optional(),
      label: z.string().optional().meta({ description: 'The text of the link to more information' }),
    })
    .meta({ description: 'A free service offered in the store' }),
);

export const StoreSchema = schemas.register(
  'Store',
  z.object({
    id: z.string().meta({ description: 'The store number', example: '7218' }),
    name: z.string(),
    banner: StoreBannerSchema,
    coordinates: CoordinatesSchema,
    address: z.string().meta({ description: 'The street address' }),
    city: z.string(),
    state: z.string().meta({ description: 'The two-letter state code', example: 'NJ' }),
    zip: ZipCodeSchema,
    phone: z.string().optional().meta({
      description: 'The phone number in international form, with a leading plus sign and country code',
    }),
    hours: z.array(z.union([OpenHoursSchema, EmptyObjectSchema])).meta({
      deprecated: true,
      description: 'The weekly hours, beginning with Monday; an empty object marks a day the store is closed',
    }),
    hoursByDate: z.array(HoursByDateSchema).meta({
      description: 'A rolling seven-day schedule ordered by date, today first',
    }),
    timezone: z.string().meta({
      description: 'The time zone of all times of the store',
      example: 'America/New_York',
    }),
    distanceMiles: z.number().optional().meta({
      description: 'The distance from the location of a store search',
      example: 13.12,
    }),
    inStoreServices: z.array(InStoreServiceSchema),
    b2cEnabled: z.boolean().meta({ description: 'Whether the store takes part in the web shop' }),
  }),
);

export const GetDefaultStoreIdResponseSchema = schemas.register(
  'GetDefaultStoreIdResponse',
  z.object({
    defaultStoreId: z.string().optional().meta({ description: 'Missing when the user has no default store' }),
  }),
);

export const SetDefaultStoreIdResponseSchema = schemas.register(
  'SetDefaultStoreIdResponse',
  z.object({ defaultStoreId: z.string() }),
);

export const GeoSearchResponseSchema = schemas.register(
  'GeoSearchResponse',
  z.object({
    stores: z.array(StoreSchema),
    nextCursor: z.number().optional().meta({ description: 'Requests the next batch of stores' }),
  }),
);

export const UserClosestStoreSchema = schemas.register(
  'UserClosestStore',
  z.object({ store: StoreSchema.optional().meta({ description: 'Missing when no store was found' }) }),
);

/** The request of the store search; other routes may take it too. */
export const getStoresRequest = {
  query: z.object({
    count: schemaStringAsNumber({ propName: 'count' })
      .optional()
      .meta({ description: 'The number of stores in the response: at most 50, 10 by default' }),
    nextCursor: schemaStringAsNumber({ propName: 'nextCursor' })
      .optional()
      .meta({ description: 'The pointer from a previous response; the response holds the stores after it' }),
    radius: schemaStringAsNumber({ propName: 'radius', minimum: 1 })
      .optional()
      .meta({ description: 'The search radius around the location, 100 by default' }),
    location: z.string().superRefine(validCoordinates).meta({
      description: 'The centre of the search as "latitude,longitude"',
      example: '40.740957,-73.987565',
    }),
    isB2CEnabled: schemaStringAsBoolean('isB2CEnabled')
      .optional()
      .meta({ description: 'Whether to find only stores that take part in the web shop; false by default' }),
  }),
};

export type Weekday = z.infer<typeof WeekdaySchema>;
export type OpenHours = z.infer<typeof OpenHoursSchema>;
export type HoursByDate = z.infer<typeof HoursByDateSchema>;
export type StoreBanner = z.infer<typeof StoreBannerSchema>;
export type InStoreService = z.infer<typeof InStoreServiceSchema>;
export type Store = z.infer<typeof StoreSchema>;
export type GetDefaultStoreIdResponse = z.infer<typeof GetDefaultStoreIdResponseSchema>;
export type SetDefaultStoreIdResponse = z.infer<typeof SetDefaultStoreIdResponseSchema>;
export type GeoSearchResponse = z.infer<typeof GeoSearchResponseSchema>;
export type UserClosestStore = z.infer<typeof UserClosestStoreSchema>;
