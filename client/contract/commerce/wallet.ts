import { z } from 'zod';
import { AddressSchema } from '../customer/address';
import { schemas } from '../registry/schemas';
import { VerifiableTokenizedCreditCardSchema } from './payment';

export const WalletCardSchema = schemas.register(
  'WalletCard',
  z.object({
    maskedPan: z.string().meta({ example: '411111XXXXXX1111' }),
    isDefault: z.boolean(),
    token: z
      .string()
      .meta({ description: "The card's payment token at the gateway", example: '1234567890123456789012' }),
    cardType: z.string().meta({ description: 'The card brand', example: 'VISA' }),
    digitalWalletId: z.string().meta({ description: 'The id of the stored card', example: '259' }),
    expirationDate: z.string().meta({ example: '12/2023' }),
    nickName: z.string().meta({ example: 'Cash Back Card' }),
    addressId: z.string().meta({ description: 'The id of the billing address', example: '25461' }),
    address: AddressSchema,
  }),
);

/** The billing address of a card, as the client sends it. */
export const WalletAddressInputSchema = AddressSchema.omit({
  addressId: true,
  addressType: true,
  phone1Type: true,
  nickName: true,
  isDefaultUserAddress: true,
  isPayPalAddress: true,
});

export const SaveCardRequestSchema = schemas.register(
  'SaveCardRequest',
  z.object({
    nickName: z.string().meta({ example: 'Cash Back Card' }),
    creditCardToken: VerifiableTokenizedCreditCardSchema,
    address: WalletAddressInputSchema.refine(
      ({ country, zipCode, email1, phone1 }) =>
        [country, zipCode, email1, phone1].every((text) => text !== undefined),
      'Missing required parameters',
    ),
  }),
);

export const GetWalletCardsResponseSchema = schemas.register(
  'GetWalletCardsResponse',
  z.object({ cards: z.array(WalletCardSchema) }),
);

export type WalletCard = z.infer<typeof WalletCardSchema>;
export type WalletAddressInput = z.infer<typeof WalletAddressInputSchema>;
export type SaveCardRequest = z.infer<typeof SaveCardRequestSchema>;
export type GetWalletCardsResponse = z.infer<typeof GetWalletCardsResponseSchema>;
