import {
  AccountDisabledError,
  AccountLockedError,
  AccountPermanentlyLockedError,
  AuthenticationError,
  BadCommunicationError,
  BadRequestError,
  DisabledAccountError,
  ExpiredPasswordError,
  ForbiddenError,
  GenericUserNotAllowedError,
  InvalidPasswordFormatError,
  LoginTemporaryNotAllowedError,
  LogonIdAlreadyExistsError,
  NotFoundError,
  PartialAuthenticationNotAllowed,
  UserAlreadyRegisteredError,
  UserHasNoPhoneNumberError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { EmptyObjectSchema, VoidSchema } from '../registry/emptySchemas';
import { getSchemaParamName } from '../registry/getSchemaParamName';
import { AuthSourceHeader } from '../registry/headers';
import { AddressesChangeResponseSchema, AddressInputSchema } from './address';
import {
  ChallengeRequestedSchema,
  ChallengeRequestSchema,
  ChallengeResponseSchema,
  RequestUnlockAccountRequestSchema,
  RequestUnlockAccountResponseSchema,
  UnlockAccountRequestSchema,
} from './password';
import {
  ChallengeVerifyRequestCredentialsSchema,
  ChangeUserPasswordRequestSchema,
  CheckUserExistenceRequestSchema,
  CheckUserExistenceResponseSchema,
  CreateNewPasswordRequestSchema,
  CreateUserProfileRequestSchema,
  DecodeResetKeyRequestSchema,
  DecodeResetKeyResponseSchema,
  LoginRequestSchema,
  PasswordUpdateResponseSchema,
  PushNotificationPreferenceSchema,
  RequestPasswordResetRequestSchema,
  RequestPasswordResetStatusResponseSchema,
  ResetPasswordByKeyRequestSchema,
  SetPushNotificationPreferenceRequestSchema,
  UpdateUserProfileRequestSchema,
  UserIdentitySchema,
  UserProfileSchema,
  ValidateVerificationCodeQuerySchema,
} from './user';

export const loginRoute = defineRoute({
  request: {
    body: LoginRequestSchema,
    headers: { [getSchemaParamName(AuthSourceHeader)]: AuthSourceHeader },
  },
  response: { schema: UserIdentitySchema, description: 'The identity of the user' },
  errors: [
    BadRequestError,
    ValidationError,
    ExpiredPasswordError,
    AccountDisabledError,
    DisabledAccountError,
    AccountLockedError,
    AccountPermanentlyLockedError,
    AuthenticationError,
    ForbiddenError,
    LoginTemporaryNotAllowedError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Authenticate User',
    description: 'Authenticates a guest or a registered user. The log-on id is always put in lower case.',
    tags: ['Identity'],
  },
});

export const requestUnlockRoute = defineRoute({
  request: { body: RequestUnlockAccountRequestSchema },
  response: { schema: RequestUnlockAccountResponseSchema, description: 'A text message was sent' },
  errors: [ValidationError, AuthenticationError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'Request account unlock',
    description: 'Sends a text message to the phone of the account; its code unlocks the account.',
    tags: ['Identity'],
  },
});

export const unlockRoute = defineRoute({
  request: { body: UnlockAccountRequestSchema },
  response: { schema: VoidSchema, description: 'The account is unlocked' },
  errors: [BadRequestError, ValidationError, AuthenticationError, BadCommunicationError],
  openapi: { summary: 'Unlock account', tags: ['Identity'] },
});

export const getProfileRoute = defineRoute({
  response: { schema: UserProfileSchema, description: 'The full profile' },
  errors: [
    ValidationError,
    AuthenticationError,
    GenericUserNotAllowedError,
    ForbiddenError,
    BadCommunicationError,
  ],
  openapi: { summary: 'Get User Profile', tags: ['Identity'] },
});

export const checkUserExistenceRoute = defineRoute({
  request: { body: CheckUserExistenceRequestSchema },
  response: {
    schema: CheckUserExistenceResponseSchema,
    description: 'Whether the e-mail address is already registered',
  },
  errors: [ValidationError, ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Check Email', tags: ['Identity'] },
});

export const logoutRoute = defineRoute({
  response: { schema: EmptyObjectSchema, description: 'The user is logged out' },
  errors: [ValidationError, AuthenticationError, ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Logout User', tags: ['Identity'] },
});

export const createProfileRoute = defineRoute({
  request: { body: CreateUserProfileRequestSchema },
  response: { schema: UserIdentitySchema, description: 'The identity of the new user' },
  errors: [
    LogonIdAlreadyExistsError,
    InvalidPasswordFormatError,
    UserAlreadyRegisteredError,
    ValidationError,
    AuthenticationError,
    BadCommunicationError,
  ],
  openapi: { summary: 'Create User Profile', tags: ['Identity'] },
});

export const updatePartialProfileRoute = defineRoute({
  request: { body: UpdateUserProfileRequestSchema },
  response: { schema: UserProfileSchema, description: 'The profile after the update' },
  errors: [ValidationError, AuthenticationError, ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Partially Update User Profile Data', tags: ['Identity'] },
});

export const replaceProfileAddressRoute = defineRoute({
  request: { body: AddressInputSchema },
  response: {
    schema: AddressesChangeResponseSchema,
    description: 'The user id and the id of the newly created address',
  },
  errors: [
    BadRequestError,
    ValidationError,
    GenericUserNotAllowedError,
    AuthenticationError,
    PartialAuthenticationNotAllowed,
    ForbiddenError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Update User Profile Address',
    description: "Replaces the registered user's profile address, which gets a new addressId.",
    tags: ['Identity'],
    deprecated: true,
  },
});

export const requestPasswordResetStatusRoute = defineRoute({
  request: { body: ChallengeVerifyRequestCredentialsSchema },
  response: {
    schema: RequestPasswordResetStatusResponseSchema,
    description: 'The account, with its phone number if it can reset its password by a code',
  },
  errors: [BadRequestError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'Verifies that the given logonId is capable of using the Forgot PW feature',
    tags: ['Identity'],
  },
});

export const requestVerificationCodeRoute = defineRoute({
  request: { body: ChallengeRequestSchema },
  response: { schema: ChallengeRequestedSchema, description: 'The code was sent' },
  errors: [
    InvalidPasswordFormatError,
    UserHasNoPhoneNumberError,
    AuthenticationError,
    NotFoundError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Instructs API to send verification code to the given transferMethod',
    tags: ['Identity'],
  },
});

export const validateVerificationCodeRoute = defineRoute({
  request: { params: ValidateVerificationCodeQuerySchema, body: ChallengeResponseSchema },
  response: { schema: UserIdentitySchema, description: 'The identity of the user, with a new token' },
  errors: [
    BadRequestError,
    ValidationError,
    AccountDisabledError,
    DisabledAccountError,
    AccountLockedError,
    AccountPermanentlyLockedError,
    AuthenticationError,
    ForbiddenError,
    LoginTemporaryNotAllowedError,
    BadCommunicationError,
  ],
  openapi: { summary: 'Send verification code to API to get validated', tags: ['Identity'] },
});

export const changeUserPasswordRoute = defineRoute({
  request: { body: ChangeUserPasswordRequestSchema },
  response: { schema: PasswordUpdateResponseSchema, description: 'The password was changed' },
  errors: [
    InvalidPasswordFormatError,
    ValidationError,
    AccountDisabledError,
    DisabledAccountError,
    AccountLockedError,
    AccountPermanentlyLockedError,
    AuthenticationError,
    ForbiddenError,
    LoginTemporaryNotAllowedError,
    BadCommunicationError,
  ],
  openapi: { summary: 'Changes the password of an authenticated user', tags: ['Identity'] },
});

export const createNewPasswordRoute = defineRoute({
  request: { body: CreateNewPasswordRequestSchema },
  response: { schema: PasswordUpdateResponseSchema, description: 'The new password was set' },
  errors: [InvalidPasswordFormatError, ValidationError, AuthenticationError, BadCommunicationError],
  openapi: { summary: 'Create new User Password (Password Reset)', tags: ['Identity'] },
});

export const requestPasswordResetRoute = defineRoute({
  request: { body: RequestPasswordResetRequestSchema },
  response: { schema: VoidSchema, description: 'The reset e-mail was sent' },
  errors: [AuthenticationError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'Request password reset',
    description: 'Sends an e-mail with a link for resetting a forgotten password.',
    tags: ['Identity'],
  },
});

export const resetPasswordRoute = defineRoute({
  request: { body: ResetPasswordByKeyRequestSchema },
  response: { schema: VoidSchema, description: 'The password was reset' },
  errors: [
    BadRequestError,
    InvalidPasswordFormatError,
    ValidationError,
    AuthenticationError,
    BadCommunicationError,
  ],
  openapi: {
    summary: 'Resets user password',
    description: 'Sets the new password with the key from the reset e-mail.',
    tags: ['Identity'],
  },
});

export const decodeResetKeyRoute = defineRoute({
  request: { body: DecodeResetKeyRequestSchema },
  response: {
    schema: DecodeResetKeyResponseSchema,
    description: 'The decoded e-mail address and redirect URL',
  },
  errors: [BadRequestError, AuthenticationError, NotFoundError, BadCommunicationError],
  openapi: {
    summary: 'Decodes password reset token',
    description: 'Decodes the key from the link of the reset e-mail.',
    tags: ['Identity'],
  },
});

export const setPushNotificationPreferenceRoute = defineRoute({
  request: { body: SetPushNotificationPreferenceRequestSchema },
  response: { schema: PushNotificationPreferenceSchema, description: 'The preference after the change' },
  errors: [ValidationError, AuthenticationError, ForbiddenError, BadCommunicationError],
  openapi: { summary: "Change the user's push notification preference", tags: ['Identity'] },
});

export const getPushNotificationPreferenceRoute = defineRoute({
  response: { schema: PushNotificationPreferenceSchema, description: 'The preference' },
  errors: [AuthenticationError, ForbiddenError, BadCommunicationError],
  openapi: { summary: "Get the user's push notification preference", tags: ['Identity'] },
});
