import { z } from 'zod';
import { PagingSchema } from '../registry/PagingSchema';
import { schemas } from '../registry/schemas';
import { PhoneSchema, ZipCodeSchema } from '../registry/textSchemas';
import {
  InStoreTransactionLabel,
  MIN_NUMBER_OF_COUPONS_TO_COMBINE,
  VelmoraCommunicationPreference,
  VelmoraCouponStatus,
  VelmoraFlowType,
  VelmoraPhoneType,
  VelmoraTierName,
  VelmoraTransferMethod,
} from './loyaltyEnums';

export const VelmoraTierNameSchema = z.enum(VelmoraTierName);
export const VelmoraCommunicationPreferenceSchema = z.enum(VelmoraCommunicationPreference);
export const VelmoraCouponStatusSchema = z.enum(VelmoraCouponStatus);
export const VelmoraFlowTypeSchema = z.enum(VelmoraFlowType);
export const VelmoraTransferMethodSchema = z.enum(VelmoraTransferMethod);
export const VelmoraPhoneTypeSchema = z.enum(VelmoraPhoneType);
export const InStoreTransactionStatusSchema = z.enum(InStoreTransactionLabel);

// Member, coupons

export const VelmoraInfoSchema = schemas.register(
  'VelmoraInfo',
  z.object({
    loyaltyNumber: z.string().meta({ example: '12345678901234' }),
    firstName: z.string(),
    lastName: z.string(),
    tierName: VelmoraTierNameSchema,
    pointsAvailable: z.number(),
    spendToNextTier: z
      .number()
      .meta({ description: 'In dollars; the profile has it as amountToNextTier', deprecated: true }),
    communicationPreference: VelmoraCommunicationPreferenceSchema.optional(),
    phone: z.string().optional().meta({ example: '9195550142' }),
  }),
);

export const VelmoraCouponSchema = schemas.register(
  'VelmoraCoupon',
  z.object({
    code: z.string().meta({ example: 'A1B2C3D4E5F6G7H8' }),
    title: z.string().meta({ example: '$20 off' }),
    description: z.string().optional(),
    startDate: z.string().meta({ example: '2019-09-18T08:49:02-05:00' }),
    endDate: z.string().meta({ example: '2019-10-18T08:49:02-05:00' }),
    status: VelmoraCouponStatusSchema,
    value: z.number().meta({ description: 'In dollars', example: 20 }),
    type: z.string().meta({ description: "The programme's upper-case code for the kind of coupon" }),
  }),
);

export const VelmoraCombineCouponsRequestSchema = schemas.register(
  'VelmoraCombineCouponsRequest',
  z.object({
    coupons: z
      .array(z.string())
      .min(MIN_NUMBER_OF_COUPONS_TO_COMBINE, 'No or insufficient number of coupons to combine specified')
      .meta({ description: 'The codes of the coupons' }),
  }),
);

export const VelmoraCombineCouponsConfigSchema = schemas.register(
  'VelmoraCombineCouponsConfig',
  z.object({
    enabled: z.boolean().meta({ description: 'Whether the current user may combine coupons' }),
    tiers: z.array(VelmoraTierNameSchema).meta({ description: 'The tiers that may combine coupons' }),
    maxValue: z.number().meta({
      description: 'The most dollars that the combined coupons may be worth together',
      example: 20,
    }),
  }),
);

// Verifying, joining, linking and updating

export const VelmoraVerifyRequestSchema = schemas.register(
  'VelmoraVerifyRequest',
  z.object({ flowType: VelmoraFlowTypeSchema, transferMethod: VelmoraTransferMethodSchema }),
);

export const VelmoraVerifyResponseSchema = schemas.register(
  'VelmoraVerifyResponse',
  z.object({
    status: z.string().meta({ example: 'Success' }),
    email: z
      .string()
      .meta({ description: 'The e-mail address with which the account will be created or linked' }),
    phone: z
      .string()
      .meta({ description: 'The phone number used for the verification', example: '9195550142' }),
    flowType: VelmoraFlowTypeSchema,
    transferMethod: VelmoraTransferMethodSchema,
  }),
);

export const VelmoraCreateProfileRequestSchema = schemas.register(
  'VelmoraCreateProfileRequest',
  z.object({
    verificationCode: z
      .string()
      .min(1)
      .meta({ description: 'The code that the user received', example: '123456' }),
  }),
);

export const VelmoraLinkProfileRequestSchema = schemas.register(
  'VelmoraLinkProfileRequest',
  VelmoraCreateProfileRequestSchema.extend({ phoneType: VelmoraPhoneTypeSchema }),
);

export const VelmoraUpdateProfileRequestSchema = schemas.register(
  'VelmoraUpdateProfileRequest',
  z.object({
    communicationPreference: VelmoraCommunicationPreferenceSchema.optional(),
    phone: PhoneSchema.optional(),
  }),
);

export const UpdateVelmoraProfileResponseSchema = z.object({ loyaltyNumber: z.string() });

export const VelmoraSignUpResponseSchema = schemas.register(
  'VelmoraSignUpResponse',
  z.object({ loyaltyNumber: z.string() }),
);

// Purchases in stores, and purchases claimed afterwards

/** A single order, despite the plural name. */
export const VelmoraInStoreTransactionsSchema = schemas.register(
  'VelmoraInStoreTransactions',
  z.object({
    grandTotal: z.number().meta({ description: 'In dollars', example: 43.48 }),
    orderId: z.string(),
    orderStatus: InStoreTransactionStatusSchema,
    placedDate: z.string().meta({ example: '2019-12-13T09:44:39.979Z' }),
  }),
);

export const GetTransactionsResponseSchema = schemas.register(
  'GetTransactionsResponse',
  z.object({ orders: z.array(VelmoraInStoreTransactionsSchema), paging: PagingSchema }),
);

export const GetTransactionByIdResponseSchema = schemas.register(
  'GetTransactionByIdResponse',
  z.object({
    address: z.string().optional(),
    storeId: z.string().optional(),
    createdAt: z.string(),
  }),
);

export const CreateOnlineRetroactiveTransactionRequestSchema = schemas.register(
  'CreateOnlineRetroactiveTransactionRequest',
  z.object({
    transactionNumber: z.string().meta({ description: 'The confirmation number of the online order' }),
    subtotal: z.number().meta({ description: 'In dollars', example: 25 }),
  }),
);

export const CreateOnlineRetroactiveTransactionResponseSchema = schemas.register(
  'CreateOnlineRetroactiveTransactionResponse',
  z.object({ message: z.string() }),
);

export const CreateInstoreRetroactiveTransactionRequestSchema = schemas.register(
  'CreateInstoreRetroactiveTransactionRequest',
  z.object({
    storeNumber: z.string(),
    pointOfSaleTransactionNumber: z.string(),
    transactionDate: z.string().meta({ example: '2021-08-24' }),
    subtotal: z.number().meta({ description: 'In dollars', example: 5.28 }),
  }),
);

export const CreateInstoreRetroactiveTransactionResponseSchema = schemas.register(
  'CreateInstoreRetroactiveTransactionResponse',
  z.object({ message: z.string().meta({ example: 'InStore Transaction Successfully Created' }) }),
);

// Gas rewards and the full profile

export const GasRewardsConfigSchema = schemas.register(
  'GasRewardsConfig',
  z.object({
    rewardAmount: z.number().meta({ description: 'Gas discount in dollars per gallon', example: 0.05 }),
    pointsEarned: z.number().meta({ description: 'Points that bring the rewards', example: 500 }),
    velmoBucksAmount: z.number().meta({ description: 'Worth of the reward coupon in dollars', example: 5 }),
  }),
);

export const GasRewardsPromotionSchema = schemas.register(
  'GasRewardsPromotion',
  z.object({
    rewardAmount: z.number().meta({ description: 'In dollars per gallon', example: 0.1 }),
    expires: z.string().meta({ example: '2021-11-30 23:59:59' }),
  }),
);

export const GasRewardsBalanceSchema = schemas.register(
  'GasRewardsBalance',
  z.object({
    combinedRewardAmount: z
      .number()
      .meta({ description: 'Of all promotions, in dollars per gallon', example: 0.15 }),
    promotions: z.array(GasRewardsPromotionSchema),
  }),
);

export const GasRewardsProfileSchema = schemas.register('GasRewardsProfile', z.object({ phone: z.string() }));

export const VelmoraProfileSchema = schemas.register(
  'VelmoraProfile',
  VelmoraInfoSchema.extend({
    gasRewards: GasRewardsProfileSchema.optional(),
    amountOfRedeemableCoupons: z
      .number()
      .min(0)
      .meta({ description: 'How many coupons the member can redeem' }),
    spendToNextCouponReward: z.number().optional().meta({ description: 'In dollars' }),
    amountToNextTier: z.number().meta({ description: 'In dollars' }),
    tierScore: z.number().meta({ description: 'Dollars spent within the current tier' }),
  }),
);

// The loyalty identity, which needs no web-store profile

export const VelmoraIdentitySchema = schemas.register(
  'VelmoraIdentity',
  z.object({
    orvLoyaltyId: z.string().meta({ example: '1234567890123456' }),
    status: z.string().meta({ example: 'PENDING' }),
    firstName: z.string(),
    lastName: z.string(),
    mobilePhone: PhoneSchema,
    emailAddress: z.email(),
    zip: ZipCodeSchema,
    emailOptin: z.boolean(),
    textOptin: z.boolean(),
  }),
);

export const VelmoraCreateIdentityRequestSchema = schemas.register(
  'VelmoraCreateIdentityRequest',
  VelmoraIdentitySchema.omit({ orvLoyaltyId: true, status: true }).extend({
    firstName: z.string().min(2).max(100),
    lastName: z.string().min(2).max(100),
  }),
);

export const CheckIdentityExistenceBodySchema = z.object({
  mobilePhone: PhoneSchema,
  emailAddress: z.string(),
});

export const IdentityExistenceSchema = z.object({ identityExists: z.boolean() });

export type VelmoraInfo = z.infer<typeof VelmoraInfoSchema>;
export type VelmoraCoupon = z.infer<typeof VelmoraCouponSchema>;
export type VelmoraCombineCouponsRequest = z.infer<typeof VelmoraCombineCouponsRequestSchema>;
export type VelmoraCombineCouponsConfig = z.infer<typeof VelmoraCombineCouponsConfigSchema>;
export type VelmoraVerifyRequest = z.infer<typeof VelmoraVerifyRequestSchema>;
export type VelmoraVerifyResponse = z.infer<typeof VelmoraVerifyResponseSchema>;
export type VelmoraCreateProfileRequest = z.infer<typeof VelmoraCreateProfileRequestSchema>;
export type VelmoraLinkProfileRequest = z.infer<typeof VelmoraLinkProfileRequestSchema>;
export type VelmoraUpdateProfileRequest = z.infer<typeof VelmoraUpdateProfileRequestSchema>;
export type UpdateVelmoraProfileResponse = z.infer<typeof UpdateVelmoraProfileResponseSchema>;
export type VelmoraSignUpResponse = z.infer<typeof VelmoraSignUpResponseSchema>;
export type VelmoraInStoreTransactions = z.infer<typeof VelmoraInStoreTransactionsSchema>;
export type GetTransactionsResponse = z.infer<typeof GetTransactionsResponseSchema>;
export type GetTransactionByIdResponse = z.infer<typeof GetTransactionByIdResponseSchema>;
export type CreateOnlineRetroactiveTransactionRequest = z.infer<
  typeof CreateOnlineRetroactiveTransactionRequestSchema
>;
export type CreateOnlineRetroactiveTransactionResponse = z.infer<
  typeof CreateOnlineRetroactiveTransactionResponseSchema
>;
export type CreateInstoreRetroactiveTransactionRequest = z.infer<
  typeof CreateInstoreRetroactiveTransactionRequestSchema
>;
export type CreateInstoreRetroactiveTransactionResponse = z.infer<
  typeof CreateInstoreRetroactiveTransactionResponseSchema
>;
export type GasRewardsConfig = z.infer<typeof GasRewardsConfigSchema>;
export type GasRewardsPromotion = z.infer<typeof GasRewardsPromotionSchema>;
export type GasRewardsBalance = z.infer<typeof GasRewardsBalanceSchema>;
export type GasRewardsProfile = z.infer<typeof GasRewardsProfileSchema>;
export type VelmoraProfile = z.infer<typeof VelmoraProfileSchema>;
export type VelmoraIdentity = z.infer<typeof VelmoraIdentitySchema>;
export type VelmoraCreateIdentityRequest = z.infer<typeof VelmoraCreateIdentityRequestSchema>;
export type CheckIdentityExistenceBody = z.infer<typeof CheckIdentityExistenceBodySchema>;
export type IdentityExistence = z.infer<typeof IdentityExistenceSchema>;
