import { z } from 'zod';
import { UserType } from '../customer/userEnums';
import { schemas } from '../registry/schemas';

const AdditionalDataSchema = z.record(z.string(), z.json());

export const DeviceInformationSchema = z.object({
  os: z.string().meta({ description: '"ios", "android", "windows", "macos" or "web"' }),
  client: z.string().meta({ description: 'Client identifier', example: 'native_app' }),
  device: z.string().meta({ description: '"tablet", "mobile" or "desktop"' }),
});

export const UserInfoSchema = z.object({
  userId: z.string().optional(),
  userType: z.enum(UserType).optional(),
});

/** The data that all entries of a log batch share. */
export const CommonRequestDataSchema = z.object({
  deviceInformation: DeviceInformationSchema.optional(),
  appIdentifier: z.string().optional().meta({ description: "The client's user agent" }),
  bundleIdentifier: z.string().optional(),
  userInfo: UserInfoSchema.optional(),
});

const ErrorWithStackSchema = z.object({
  name: z.string().optional(),
  message: z.string(),
  stack: z.string().optional(),
  metadata: AdditionalDataSchema.optional(),
});

export const LogDataSchema = z.object({
  logLevel: z.string(),
  message: z.string(),
  error: ErrorWithStackSchema.optional(),
  info: AdditionalDataSchema,
});

export const LogRequestDataSchema = z.object({
  timestamp: z.string().meta({ description: 'Milliseconds since 1970-01-01 UTC, in decimal digits' }),
  message: z.string(),
  attributes: LogDataSchema.omit({ message: true }),
});

export const LogRequestSchema = schemas.register(
  'LogRequestSchema',
  z.object({ common: CommonRequestDataSchema, logs: z.array(LogRequestDataSchema) }),
);

export const LogResponseSchema = schemas.register(
  'LogResponseSchema',
  z.object({ requestId: z.string().meta({ description: 'Identifies the accepted batch; a UUID' }) }),
);

export type DeviceInformation = z.infer<typeof DeviceInformationSchema>;
export type UserInfo = z.infer<typeof UserInfoSchema>;
export type CommonRequestData = z.infer<typeof CommonRequestDataSchema>;
export type LogData = z.infer<typeof LogDataSchema>;
export type LogRequestData = z.infer<typeof LogRequestDataSchema>;
export type LogRequest = z.infer<typeof LogRequestSchema>;
export type LogResponse = z.infer<typeof LogResponseSchema>;
