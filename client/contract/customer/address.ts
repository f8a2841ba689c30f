import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { PhoneSchema, StateSchema } from '../registry/textSchemas';

export const AddressSchema = schemas.register(
  'Address',
  z.object({
    addressId: z.string().meta({ example: '1234567' }),
    firstName: z.string(),
    lastName: z.string(),
    addressType: z.string().optional().meta({ example: 'ShippingAndBilling' }),
    addressLine1: z.string(),
    addressLine2: z.string().optional(),
    city: z.string(),
    state: z.string().meta({ description: 'Two-letter code', example: 'NC' }),
    country: z.string().optional().meta({ example: 'US' }),
    zipCode: z.string().optional(),
    email1: z.string().optional(),
    nickName: z
      .string()
      .optional()
      .meta({ description: 'Friendly name for the address. Deprecated, do not use.', deprecated: true }),
    phone1: z.string().optional(),
    phone1Type: z.string().optional().meta({ example: 'M' }),
    isDefaultUserAddress: z.boolean(),
    isPayPalAddress: z.boolean(),
  }),
);

/** An address as the client sends it. `parseAddressInput` repeats these rules for the app. */
export const AddressInputSchema = schemas.register(
  'AddressInput',
  AddressSchema.omit({ addressId: true, nickName: true }).extend({
    state: StateSchema,
    zipCode: z.string(),
    phone1: PhoneSchema.optional(),
  }),
);

export const AddressInfoSchema = schemas.register(
  'AddressInfo',
  z.object({
    addresses: z.array(AddressSchema),
    selectedAddress: AddressSchema.optional(),
  }),
);

export const AddressesChangeResponseSchema = schemas.register(
  'AddressesChangeResponse',
  z.object({
    userId: z.string(),
    addressId: z.string().meta({ description: 'The id of the new or changed address' }),
  }),
);

export const AddressIdParamSchema = z.object({ id: z.string().meta({ description: 'The address id' }) });

export const AddressReplaceBodySchema = schemas.register(
  'AddressReplace',
  z.object({ address: AddressInputSchema, addressIdToReplace: z.string() }),
);

export type Address = z.infer<typeof AddressSchema>;
export type AddressInput = z.infer<typeof AddressInputSchema>;
export type AddressInfo = z.infer<typeof AddressInfoSchema>;
export type AddressesChangeResponse = z.infer<typeof AddressesChangeResponseSchema>;
export type AddressReplace = z.infer<typeof AddressReplaceBodySchema>;
