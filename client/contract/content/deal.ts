/*
 * Defines the promotions shown to customers, with the request and response for listing them. A
 * common base is extended into coupons, which need a code and an end, and other deals, where text
 * and end are optional. The type field decides between the two, and a second type field does the
 * same for the entries of a deal's details.
 */
import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { DealsPage } from './dealEnums';

const LinkDetailsSchema = schemas.register(
  'LinkDetails',
  z.object({ type: z.literal('link'), url: z.string(), text: z.string() }),
);

const HeadingDetailsSchema = schemas.register(
  'HeadingDetails',
  z.object({ type: z.literal('heading'), text: z.string().meta({ example: 'Terms' }) }),
);

const TextDetailsSchema = schemas.register(
  'TextDetails',
  z.object({ type: z.literal('text'), text: z.string() }),
);

/**
 * The order of the entries carries meaning: a heading applies to what follows it, so the list must
 * not be sorted or grouped by type.
 */
const DealDetailsSchema = schemas.register(
  'DealDetails',
  z.discriminatedUnion('type', [LinkDetailsSchema, HeadingDetailsSchema, TextDetailsSchema]),
);

const DealLinkSchema = schemas.register(
  'DealLink',
  z.object({
    url: z.string(),
    text: z.string().meta({ description: "The button's text", example: 'SHOP NOW' }),
    label: z.string().optional().meta({ example: 'Start shopping for this promotion' }),
  }),
);

/**
 * Has no type of its own; each extension adds the literal that DealSchema needs to tell them
 * apart. The details are required but may be empty, while links may be missing.
 */
const BaseDealSchema = schemas.register(
  'BaseDeal',
  z.object({
    id: z.string().meta({ example: 'offer-16641' }),
    highlight: z.string().optional().meta({ description: 'A highlighted note', example: 'Mail In Only' }),
    heading: z.string().optional().meta({ example: 'Save' }),
    subheading: z.string().optional().meta({ example: '$15' }),
    imageUrl: z.string().optional(),
    title: z.string().meta({ example: 'ONLINE ONLY: SAVE $15 ON BRAKE ORDERS OVER $60' }),
    limitedTimeOffer: z.boolean().optional(),
    details: z.array(DealDetailsSchema).meta({ description: 'Terms and explanations, in display order' }),
    links: z.array(DealLinkSchema).optional(),
  }),
);

/**
 * Kept as a constant so that both deal types share the rule. For example, 1735707600000 is 05:00
 * in UTC but midnight in America/New_York, which is why the time zone travels with it.
 */
const expires = z.number().meta({ description: 'The end of the deal in milliseconds since 1970-01-01 UTC' });

const expiresTimeZone = z.string().meta({
  description: 'The IANA time zone in which to read the end of the deal',
  example: 'America/New_York',
});

const CouponDealSchema = schemas.register(
  'CouponDeal',
  BaseDealSchema.extend({
    type: z.literal('coupon'),
    text: z.string().meta({ example: 'Save $15 on Brake orders over $60' }),
    expires,
    expiresTimeZone,
    code: z.string().meta({ description: 'The promotion code' }),
  }),
);

/**
 * The end and its time zone are optional separately, so one may arrive without the other.
 */
const OtherDealSchema = schemas.register(
  'OtherDeal',
  BaseDealSchema.extend({
    type: z.literal('other'),
    text: z.string().optional().meta({ example: 'FREE BATTERY INSTALLATION' }),
    expires: expires.optional(),
    expiresTimeZone: expiresTimeZone.optional(),
  }),
);

export const DealSchema = schemas.register(
  'Deal',
  z.discriminatedUnion('type', [CouponDealSchema, OtherDealSchema]),
);

/**
 * Both fields are optional, so an empty remark is valid.
 */
export const DealsRemarkSchema = schemas.register(
  'DealsRemark',
  z.object({ title: z.string().optional(), text: z.string().optional() }),
);

/**
 * Both lists must be present, even when empty.
 */
export const DealsResponseSchema = schemas.register(
  'DealsResponse',
  z.object({ deals: z.array(DealSchema), remarks: z.array(DealsRemarkSchema) }),
);

/**
 * The union accepts any string as pageToken; the enum part names the known pages.
 */
export const DealsRequestSchema = z.object({
  pageToken: z
    .union([z.enum(DealsPage), z.string()])
    .optional()
    .meta({ description: 'Identifies the page from which the deals are taken', example: 'Kms' }),
  categoryId: z.string().optional().meta({
    deprecated: true,
    description: 'Selects a subset of the deals of that page',
    example: 'discount-car-battery-coupons',
  }),
});

export type DealDetails = z.infer<typeof DealDetailsSchema>;
export type DealLink = z.infer<typeof DealLinkSchema>;
export type CouponDeal = z.infer<typeof CouponDealSchema>;
export type OtherDeal = z.infer<typeof OtherDealSchema>;
export type Deal = z.infer<typeof DealSchema>;
export type DealsRemark = z.infer<typeof DealsRemarkSchema>;
export type DealsResponse = z.infer<typeof DealsResponseSchema>;
export type DealsRequest = z.infer<typeof DealsRequestSchema>;
