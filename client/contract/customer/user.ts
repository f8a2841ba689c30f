import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { PhoneSchema } from '../registry/textSchemas';
import { AddressInputSchema } from './address';
import { UserType } from './userEnums';

export const UserTypeSchema = z.enum(UserType);

export const UserProfileSchema = schemas.register(
  'UserProfile',
  z.object({
    userId: z.string().meta({ example: '1111111' }),
    email: z.string().optional(),
    phone: z.string().optional(),
    type: UserTypeSchema,
    loyaltyNumber: z.string().optional().meta({ description: 'Present when the user has joined Velmora' }),
    firstName: z.string().optional(),
    lastName: z.string().optional(),
    receiveEmailPreference: z.boolean().optional(),
    receiveSMSPreference: z.boolean().optional(),
  }),
);

/** The credentials that the device keeps in secure storage to log in again. */
export const UserCredentialsSchema = z.object({ email: z.string(), password: z.string() });

export const CheckEmailResponseSchema = z.object({ email: z.string(), isRegistered: z.boolean() });

export const IdentitySchema = z.object({
  token: z.string().meta({ description: 'Authenticates later requests' }),
  userId: z.string(),
  personalizationId: z.string(),
});

export const IdentityWithoutTokenSchema = IdentitySchema.omit({ token: true });

export const UserIdentitySchema = schemas.register(
  'UserIdentity',
  z.union([IdentitySchema, IdentityWithoutTokenSchema]),
);

export const AuthTokenSchema = z.looseObject({
  userId: z.string(),
  userType: UserTypeSchema,
  personalizationId: z.string(),
  token: z.string(),
  trustedToken: z.string().meta({ description: 'Accompanies the token' }),
});

const rememberMe = z.boolean().optional().meta({
  description:
    'Only available for cookie-token authentication. Allows the user to be partially remembered even after the session cookies expire.',
});

const GuestLoginSchema = z.object({
  mode: z.literal('guest'),
  authType: z.enum(['token', 'cookie']).optional(),
  rememberMe,
});

export const LoginRequestSchema = schemas.register(
  'LoginRequest',
  z.discriminatedUnion('mode', [
    GuestLoginSchema,
    GuestLoginSchema.extend({
      mode: z.literal('user'),
      logonId: z.string().meta({ description: 'The e-mail address; the server puts it in lower case' }),
      logonPassword: z.string(),
    }),
  ]),
);

const neededOfAddress = ['addressLine1', 'city', 'state', 'zipCode'] as const;

export const CreateUserProfileRequestSchema = schemas.register(
  'CreateUserProfileRequest',
  AddressInputSchema.partial()
    .extend({
      firstName: z.string().min(1, 'Missing or invalid first name'),
      lastName: z.string().min(1, 'Missing or invalid last name'),
      logonId: z
        .email('Invalid email provided')
        .meta({ description: 'The name to log on with; the server puts it in lower case' }),
      logonPassword: z.string(),
      rememberMe,
      phone: PhoneSchema,
      receiveEmailPreference: z.boolean(),
      receiveSMSPreference: z.boolean(),
    })
    .check(({ value, issues }) => {
      const isAddressGiven = neededOfAddress.some((field) => value[field]) || value.country || value.phone1;
      if (!isAddressGiven) return;
      for (const field of neededOfAddress) {
        if (value[field] === undefined) {
          issues.push({ code: 'invalid_type', expected: 'string', input: undefined, path: [field] });
        }
      }
    }),
);

export const ChangeUserPasswordRequestSchema = schemas.register(
  'ChangeUserPasswordRequest',
  z.object({
    logonId: z.string(),
    logonPassword: z.string().meta({ description: 'The current password' }),
    newPassword: z.string(),
  }),
);

export const UpdateUserProfileRequestSchema = schemas.register(
  'UpdateUserProfileRequest',
  z.object({
    firstName: z.string().min(1).max(128).optional(),
    lastName: z.string().min(1).max(128).optional(),
    phone: PhoneSchema.optional().meta({ description: 'The new default phone number' }),
    receiveEmailPreference: z.boolean().optional(),
    receiveSMSPreference: z.boolean().optional(),
    email: z.string().optional().meta({ description: 'The new e-mail address; better left unchanged' }),
  }),
);

export const DecodeResetKeyRequestSchema = schemas.register(
  'DecodeResetKeyRequest',
  z.object({ resetKey: z.string().meta({ description: 'The key in the reset link' }) }),
);

export const DecodeResetKeyResponseSchema = schemas.register(
  'DecodeResetKeyResponse',
  z.object({ redirectUrl: z.string(), email: z.string() }),
);

export const ResetPasswordByKeyRequestSchema = schemas.register(
  'ResetPasswordByKeyRequest',
  z.object({
    email: z.string(),
    resetKey: z.string(),
    logonPassword: z.string().meta({ description: 'The new password' }),
  }),
);

export const PushNotificationPreferenceSchema = schemas.register(
  'PushNotificationPreference',
  z.object({ shouldReceivePushNotifications: z.boolean() }),
);

export const SetPushNotificationPreferenceRequestSchema = schemas.register(
  'SetPushNotificationPreferenceRequest',
  z.object({ shouldReceivePushNotifications: z.boolean() }),
);

export const CheckUserExistenceRequestSchema = schemas.register(
  'CheckUserExistenceRequest',
  z.object({ email: z.email() }),
);

export const CheckUserExistenceResponseSchema = schemas.register(
  'CheckUserExistenceResponseSchema',
  z.object({ email: z.email(), isRegistered: z.boolean() }),
);

export const ChallengeVerifyRequestCredentialsSchema = schemas.register(
  'ChallengeVerifyRequestCredentials',
  z.object({ logonId: z.string() }),
);

export const RequestPasswordResetStatusResponseSchema = schemas.register(
  'RequestPasswordResetStatusResponse',
  z.object({
    logonId: z.string(),
    phoneNumber: z
      .string()
      .optional()
      .meta({ description: 'Present when the password can be reset by a code sent to the phone' }),
  }),
);

export const ValidateVerificationCodeQuerySchema = z.object({
  challengeRequestId: z
    .string()
    .meta({ description: 'The challengeId that the request for a verification code returned' }),
});

export const PasswordUpdateResponseSchema = schemas.register(
  'PasswordUpdateResponse',
  z.object({ userId: z.string(), addressId: z.string() }),
);

export const CreateNewPasswordRequestSchema = schemas.register(
  'CreateNewPasswordRequest',
  z.object({ password: z.string() }),
);

export const RequestPasswordResetRequestSchema = schemas.register(
  'RequestPasswordResetRequest',
  z.object({ email: z.email() }),
);

export type UserProfile = z.infer<typeof UserProfileSchema>;
export type UserCredentials = z.infer<typeof UserCredentialsSchema>;
export type CheckEmailResponse = z.infer<typeof CheckEmailResponseSchema>;
export type Identity = z.infer<typeof IdentitySchema>;
export type IdentityWithoutToken = z.infer<typeof IdentityWithoutTokenSchema>;
export type UserIdentity = z.infer<typeof UserIdentitySchema>;
export type AuthToken = z.infer<typeof AuthTokenSchema>;
export type LoginRequest = z.infer<typeof LoginRequestSchema>;
export type CreateUserProfileRequest = z.infer<typeof CreateUserProfileRequestSchema>;
export type ChangeUserPasswordRequest = z.infer<typeof ChangeUserPasswordRequestSchema>;
export type UpdateUserProfileRequest = z.infer<typeof UpdateUserProfileRequestSchema>;
export type DecodeResetKeyRequest = z.infer<typeof DecodeResetKeyRequestSchema>;
export type DecodeResetKeyResponse = z.infer<typeof DecodeResetKeyResponseSchema>;
export type ResetPasswordByKeyRequest = z.infer<typeof ResetPasswordByKeyRequestSchema>;
export type PushNotificationPreference = z.infer<typeof PushNotificationPreferenceSchema>;
export type SetPushNotificationPreferenceRequest = z.infer<typeof SetPushNotificationPreferenceRequestSchema>;
export type CheckUserExistenceRequest = z.infer<typeof CheckUserExistenceRequestSchema>;
export type CheckUserExistenceResponse = z.infer<typeof CheckUserExistenceResponseSchema>;
export type ChallengeVerifyRequestCredentials = z.infer<typeof ChallengeVerifyRequestCredentialsSchema>;
export type RequestPasswordResetStatusResponse = z.infer<typeof RequestPasswordResetStatusResponseSchema>;
export type PasswordUpdateResponse = z.infer<typeof PasswordUpdateResponseSchema>;
export type CreateNewPasswordRequest = z.infer<typeof CreateNewPasswordRequestSchema>;
export type RequestPasswordResetRequest = z.infer<typeof RequestPasswordResetRequestSchema>;
