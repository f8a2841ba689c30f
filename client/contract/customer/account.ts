import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { PhoneSchema, ZipCodeSchema } from '../registry/textSchemas';

// A customer can hold three linked accounts: a DIY account, an online (B2C) account and a Velmora account.

export const AccountTypeSchema = schemas.register('AccountType', z.enum(['complete', 'online', 'velmora']));

export const AccountSchema = schemas.register(
  'Account',
  z.object({
    accountId: z.string(),
    accountType: AccountTypeSchema,
    emailAddress: z.string().meta({ description: 'Masked', example: 'j...e@e...e.com' }),
  }),
);

export const FindAccountResponseSchema = schemas.register(
  'FindAccountResponse',
  z.object({ accounts: z.array(AccountSchema).min(1) }),
);

export const CreateAccountRequestSchema = schemas.register(
  'CreateAccountRequest',
  z.object({
    firstName: z.string(),
    lastName: z.string(),
    zipCode: ZipCodeSchema,
    phone: PhoneSchema,
    textOptIn: z
      .boolean()
      .default(false)
      .meta({ description: 'Opts into text messages, operational and marketing' }),
    emailAddress: z.string(),
    emailOptIn: z.boolean().default(true).meta({ description: 'Opts into marketing e-mail' }),
    password: z.string(),
  }),
);

export const CreateAccountResponseSchema = schemas.register(
  'CreateAccountResponse',
  z.object({
    accountId: z.string().meta({ description: 'The DIY account' }),
    velmoraAccountId: z.string(),
    onlineAccountId: z.string(),
  }),
);

export const CreateOnlineAccountRequestSchema = schemas.register(
  'CreateOnlineAccountRequest',
  z.object({
    loyaltyNumber: z.string().meta({ description: 'The Velmora account to link the new account to' }),
    password: z.string().meta({ description: 'The password to set for the online account' }),
  }),
);

export const CheckAccountExistsByPhoneResponseSchema = schemas.register(
  'CheckAccountExistsByPhoneResponse',
  z.object({ used: z.boolean() }),
);

export const AccountPhoneQuerySchema = z.object({ phoneNumber: PhoneSchema });

export type AccountType = z.infer<typeof AccountTypeSchema>;
export type Account = z.infer<typeof AccountSchema>;
export type FindAccountResponse = z.infer<typeof FindAccountResponseSchema>;
/** The request as the client sends it: fields with a default may be absent. */
export type CreateAccountRequest = z.input<typeof CreateAccountRequestSchema>;
export type CreateAccountResponse = z.infer<typeof CreateAccountResponseSchema>;
export type CreateOnlineAccountRequest = z.infer<typeof CreateOnlineAccountRequestSchema>;
export type CheckAccountExistsByPhoneResponse = z.infer<typeof CheckAccountExistsByPhoneResponseSchema>;
export type AccountPhoneQuery = z.infer<typeof AccountPhoneQuerySchema>;
