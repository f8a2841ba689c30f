/*
 * Describes the body and the answer of a gift card balance check as zod schemas registered by
 * name, and infers the static types from them so that the two cannot drift apart.
 */
import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { digitsOfLength, digitsOfLengthRange } from '../registry/textSchemas';

/**
 * Both values stay strings, so leading zeros survive. Length alone is not enough: '12345678
 * 0123456' has 16 characters but fails because of the space.
 */
export const GiftCardBalanceCheckRequestSchema = schemas.register(
  'GiftCardBalanceCheckRequest',
  z.object({
    cardNumber: z
      .string()
      .refine((text) => digitsOfLength(16, text), 'Card number length should be 16 digits.')
      .meta({ description: 'The card number of the gift card', example: '1234567890123456' }),
    pin: z
      .string()
      .refine((text) => digitsOfLengthRange(7, 8, text), 'Pin code length should be 7 or 8 digits.')
      .meta({ description: 'The PIN number of the gift card', example: '12345678' }),
  }),
);

export const GiftCardBalanceCheckResponseSchema = schemas.register(
  'GiftCardBalanceCheckResponse',
  z.object({ balance: z.number().meta({ description: 'The balance of the gift card', example: 150 }) }),
);

export type GiftCardBalanceCheckRequest = z.infer<typeof GiftCardBalanceCheckRequestSchema>;
export type GiftCardBalanceCheckResponse = z.infer<typeof GiftCardBalanceCheckResponseSchema>;
