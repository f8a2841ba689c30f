import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { CoordinatesSchema } from '../vehicles/vehicle';

export const InitPricingStateRequestSchema = schemas.register(
  'InitPricingStateRequest',
  z.object({
    location: CoordinatesSchema.optional(),
    referralStore: z
      .string()
      .optional()
      .meta({ description: 'The store that a referral names; "default" for the default store' }),
    updateIfSourceIsMorePrecise: z.boolean().meta({
      description:
        'Whether the location or store is to update an existing pricing state if it is a more precise source',
    }),
  }),
);

export const PricingStateUpdateStatusSchema = z.enum([
  'created',
  'updated',
  'reused',
  'reused-and-updated',
  'transferred',
  'no-update-needed',
]);

export const InitPricingStateResultSchema = schemas.register(
  'InitPricingStateResult',
  z.object({
    status: PricingStateUpdateStatusSchema.meta({
      description: 'A status of the operation done',
      example: 'created',
    }),
    token: z.string().meta({
      description: `A JSON Web Token that represents the pricing state. It holds the keys:
- \`stateId\`: a unique identifier of the state
- \`expiresAt\`: an estimate of when the state expires. The state may live longer: it is extended each time it is used, without a new token.
- \`userId\`: the id of the current user; may be missing for generic users or partial authentication

Example: { "userId": "1234567890", "stateId": "3f2b1c9e-7d54-4a0b-9c1e-5a6f7b8c9d01", "expiresAt": 1609459200 }`,
      example:
        'eyJhbGciOiJIUzI1NiIsInR5cCI6IkpXVCJ9.eyJ1c2VySWQiOiIxMjM0NTY3ODkwIiwic3RhdGVJZCI6IjNmMmIxYzllLTdkNTQtNGEwYi05YzFlLTVhNmY3YjhjOWQwMSIsImV4cGlyZXNBdCI6MTYwOTQ1OTIwMH0.ZXhhbXBsZSBzaWduYXR1cmUsIG5vdCBhIHRydWUgb24',
    }),
  }),
);

/** The payload of the pricing token. */
export const PricingStateInfoSchema = z.object({
  stateId: z.string(),
  userId: z.string().optional(),
  expiresAt: z.number().meta({ description: 'Seconds since 1970-01-01 UTC' }),
});

/** Where the store that sets the prices comes from. */
export const PricingStateStoreSourceSchema = z.enum([
  'none',
  'akamai-location',
  'device-location',
  'referral',
  'fallback',
]);

export type InitPricingStateRequest = z.infer<typeof InitPricingStateRequestSchema>;
export type PricingStateUpdateStatus = z.infer<typeof PricingStateUpdateStatusSchema>;
export type InitPricingStateResult = z.infer<typeof InitPricingStateResultSchema>;
export type PricingStateInfo = z.infer<typeof PricingStateInfoSchema>;
export type PricingStateStoreSource = z.infer<typeof PricingStateStoreSourceSchema>;
