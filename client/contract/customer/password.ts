import { z } from 'zod';
import { schemas } from '../registry/schemas';

/** The rules for a new password. An absent rule does not apply. */
export const PasswordValidationRulesSchema = schemas.register(
  'PasswordValidationRules',
  z.object({
    minLength: z.number().optional(),
    minLetters: z.number().optional(),
    minDigits: z.number().optional(),
    minSpecialCharacters: z
      .object({
        characters: z.string().meta({ description: 'The special characters that a password may contain' }),
        min: z.number(),
      })
      .optional(),
    maxCharactersOccurrences: z
      .number()
      .optional()
      .meta({ description: 'The most times that any one character may occur' }),
    maxConsecutiveCharacters: z
      .number()
      .optional()
      .meta({ description: 'The longest run of one repeated character, such as "aaaaa"' }),
    maxSequenceLength: z
      .number()
      .optional()
      .meta({ description: 'The longest run of consecutive characters, such as "abcde" or "12345"' }),
    logonIdMismatch: z
      .object({ enabled: z.literal(true) })
      .optional()
      .meta({ description: 'The password must not equal the log-on id' }),
    lastUsedPasswordsMismatch: z
      .number()
      .optional()
      .meta({ description: "How many of the user's last passwords the new one must differ from" }),
  }),
);

export const RequestPasswordResetStatusSchema = z.object({ logonId: z.string() });

export const PasswordResetStatusSchema = z.object({
  phoneNumber: z.string().optional(),
  logonId: z.string(),
});

const ChallengeTransferMethodSchema = z.enum(['call', 'message']);

export const ChallengeRequestSchema = schemas.register(
  'ChallengeRequest',
  z.object({ logonId: z.string().toLowerCase().trim(), transferMethod: ChallengeTransferMethodSchema }),
);

export const ChallengeRequestedSchema = schemas.register(
  'ChallengeRequested',
  z.object({
    logonId: z.string(),
    transferMethod: ChallengeTransferMethodSchema,
    phoneNumber: z.string().meta({ description: 'The last two digits of the phone number', example: '42' }),
    challengeId: z.string().meta({ description: 'To be used on later steps of password reset flow.' }),
  }),
);

export const ChallengeResponseSchema = schemas.register(
  'ChallengeResponse',
  z.object({ logonId: z.string(), validationCode: z.string() }),
);

export const RequestUnlockAccountRequestSchema = schemas.register(
  'RequestUnlockAccountRequest',
  z.object({ logonId: z.string().meta({ description: 'The locked account' }) }),
);

export const RequestUnlockAccountResponseSchema = schemas.register(
  'RequestUnlockAccountResponse',
  z.object({ phone: z.string().meta({ description: 'Where the text message went' }) }),
);

export const UnlockAccountRequestSchema = schemas.register(
  'UnlockAccountRequest',
  z.object({
    verificationCode: z.string().meta({ description: 'The code from the text message' }),
    emailId: z.string().meta({ description: 'The e-mail address of the account' }),
  }),
);

export type PasswordValidationRules = z.infer<typeof PasswordValidationRulesSchema>;
export type RequestPasswordResetStatus = z.infer<typeof RequestPasswordResetStatusSchema>;
export type PasswordResetStatus = z.infer<typeof PasswordResetStatusSchema>;
export type ChallengeRequest = z.infer<typeof ChallengeRequestSchema>;
export type ChallengeRequested = z.infer<typeof ChallengeRequestedSchema>;
export type ChallengeResponse = z.infer<typeof ChallengeResponseSchema>;
export type RequestUnlockAccountRequest = z.infer<typeof RequestUnlockAccountRequestSchema>;
export type RequestUnlockAccountResponse = z.infer<typeof RequestUnlockAccountResponseSchema>;
export type UnlockAccountRequest = z.infer<typeof UnlockAccountRequestSchema>;
