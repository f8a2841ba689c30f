/*
 * Defines the shapes of product reviews at run time and derives the TypeScript types from them.
 * One group covers reading: the paged list and the summary. The other follows the review form: a
 * template is issued with fields and a context, the answers are posted back, and refused fields
 * can be described with an error. Form fields are stripped to what is declared, while posted ones
 * keep extra keys. Composite fields nest through getters, so declaration order matters. Text and
 * ranges given in meta document a value but do not check it.
 */
import { z } from 'zod';
import { PagingSchema } from '../registry/PagingSchema';
import { schemas } from '../registry/schemas';
import { SortingCriteria } from './reviewEnums';
import { reviewSummaryExample, reviewsResponseExample } from './reviewExamples';

/**
 * Checks against the enum's values, not its member names: 'MediaSort' passes and 'Image' fails.
 */
export const SortingCriteriaSchema = z.enum(SortingCriteria);

// The review list and its summary

const RatingHistogramColumnSchema = schemas.register(
  'RatingHistogramColumn',
  z.object({
    count: z.number().meta({ description: 'The number of reviews with this rating' }),
    percentage: z
      .number()
      .meta({ description: 'Their share of all reviews, from 0 to 100', example: 63.87867647058824 }),
  }),
);

/**
 * All five keys are required, so a rating that nobody gave still needs a column, with count 0. A
 * summary without a histogram leaves out the whole object instead.
 */
export const RatingHistogramSchema = schemas.register(
  'RatingHistogram',
  z.object({
    '1': RatingHistogramColumnSchema,
    '2': RatingHistogramColumnSchema,
    '3': RatingHistogramColumnSchema,
    '4': RatingHistogramColumnSchema,
    '5': RatingHistogramColumnSchema,
  }),
);

/**
 * Serves both as the excerpt shown in the summary and as the base of ProductReviewSchema, so a
 * property added here becomes part of both.
 */
export const PartialReviewSchema = schemas.register(
  'PartialReview',
  z.object({
    rating: z.number().meta({ description: 'From 0 to 5, may be a fraction' }),
    title: z.string(),
    body: z.string(),
  }),
);

export const ReviewTagSchema = schemas.register(
  'ReviewTag',
  z.object({ label: z.string(), count: z.number().meta({ description: 'How often the tag occurs' }) }),
);

/**
 * The id is free text, so sections other than the pros and cons of the example also pass.
 */
export const ReviewSectionSchema = schemas.register(
  'ReviewSection',
  z.object({
    id: z.string().meta({ example: 'pros' }),
    name: z.string().meta({ example: 'Pros' }),
    tags: z.array(ReviewTagSchema),
  }),
);

/**
 * The thumbnails object must be present, but each size in it may be missing, so an empty object
 * passes and readers need a fallback such as uri.
 */
export const ReviewMediaSchema = schemas.register(
  'ReviewMedia',
  z.object({
    id: z.string(),
    type: z.string().meta({ example: 'image' }),
    uri: z.string(),
    helpfulVotes: z.number(),
    notHelpfulVotes: z.number(),
    headline: z.string().optional().meta({ description: 'The title of the review that it belongs to' }),
    rating: z.number().optional(),
    thumbnails: z
      .object({
        small: z.string().optional(),
        medium: z.string().optional(),
        large: z.string().optional(),
      })
      .meta({ description: 'Smaller sizes of an image, or screenshots of a video' }),
  }),
);

/**
 * Two scales meet here: recommendationScore is a fraction, such as 0.91, while the histogram's
 * percentage runs to 100, such as 63.88. The histogram and both top reviews may be absent, but
 * sections and media must be arrays, even if empty.
 */
export const ReviewSummarySchema = schemas.register(
  'ReviewSummary',
  z
    .object({
      productId: z.string(),
      reviewsCount: z.number(),
      averageRating: z.number().meta({ description: 'From 0 to 5' }),
      recommendationScore: z
        .number()
        .meta({ description: 'From 0 to 1: how likely reviewers are to recommend the product' }),
      sections: z.array(ReviewSectionSchema),
      ratingHistogram: RatingHistogramSchema.optional(),
      topPositiveReview: PartialReviewSchema.optional(),
      topNegativeReview: PartialReviewSchema.optional(),
      media: z.array(ReviewMediaSchema).meta({ description: 'The media of all reviews' }),
    })
    .meta({ example: reviewSummaryExample }),
);

/**
 * Inherits the required rating, title and body. createTime stays a string after parsing, and
 * bottomLine is text such as 'Yes', not a boolean.
 */
export const ProductReviewSchema = schemas.register(
  'ProductReview',
  PartialReviewSchema.extend({
    id: z.string(),
    media: z.array(ReviewMediaSchema),
    isVerifiedBuyer: z.boolean(),
    isStaffReviewer: z.boolean(),
    createTime: z.string().meta({ format: 'date-time', example: '2013-07-23T09:00:00.000Z' }),
    likes: z.number(),
    dislikes: z.number(),
    bottomLine: z
      .string()
      .optional()
      .meta({ description: 'Whether the author would recommend the product', example: 'Yes' }),
    helpfulScore: z.number().optional(),
  }),
);

/**
 * The registered name differs from the constant's name, so renaming the constant leaves the
 * registered name as it is.
 */
export const ReviewsResponseSchema = schemas.register(
  'ProductReviewResponse',
  z
    .object({ productId: z.string(), reviews: z.array(ProductReviewSchema), paging: PagingSchema })
    .meta({ example: reviewsResponseExample }),
);

/**
 * The typed form of a list request, with real numbers and a real boolean. ReviewsQuerySchema in
 * reviewRoutes.ts is its counterpart for query text.
 */
export const ReviewsRequestSchema = z.object({
  productId: z.string(),
  imageOnly: z.boolean().optional(),
  offset: z.number().optional(),
  pageSize: z.number().optional(),
  sortBy: SortingCriteriaSchema.optional(),
});

// The review form

export const BaseReviewFieldSchema = z.object({
  id: z.string().optional(),
  key: z.string().meta({ description: 'The name, unique within the form, that the answer is sent under' }),
  label: z.string().optional(),
  required: z.boolean().optional(),
  hidden: z.boolean().optional(),
  helperText: z.string().optional(),
});

/**
 * Leaves out answerType and value, because the type of the value depends on the answer type. The
 * two variants below each fix one such pair.
 */
const BaseSimpleReviewFieldSchema = BaseReviewFieldSchema.extend({
  fieldType: z.literal('simple'),
  inputType: z.enum(['TextBox', 'TextArea', 'Stars']),
  maxLength: z.number().optional(),
});

/**
 * The value must be a real number: 4 passes and '4' fails. It is optional, since an unanswered
 * field has none.
 */
const SimpleNumericReviewFieldSchema = BaseSimpleReviewFieldSchema.extend({
  answerType: z.literal('numeric'),
  value: z.number().optional(),
});

/**
 * Covers both plain text and e-mail answers, whose values are strings.
 */
const SimpleTextReviewFieldSchema = BaseSimpleReviewFieldSchema.extend({
  answerType: z.enum(['text', 'email']),
  value: z.string().optional(),
});

/**
 * Both variants share the field type 'simple', so answerType tells them apart. Their answer types
 * do not overlap, so no field can match both.
 */
export const SimpleReviewFieldSchema = z.union([SimpleNumericReviewFieldSchema, SimpleTextReviewFieldSchema]);

/**
 * One option of a collection field. The id is required here, but an answer may omit it.
 */
export const ChoicesSchema = z.object({ id: z.string(), value: z.string() });

/**
 * The options offered are in choices and the answer is in values. partial drops the need for an id
 * only in the answer, so { value: 'Other' } is a valid entry of values but not of choices. Both
 * arrays may be absent.
 */
export const CollectionReviewFieldSchema = BaseReviewFieldSchema.extend({
  fieldType: z.literal('collection'),
  inputType: z.enum([
    'CheckboxVertical',
    'RadioVertical',
    'RadioHorizontal',
    'RadioHorizontalLinked',
    'Dropdown',
    'AgeDisclosure',
  ]),
  answerType: z.enum(['single', 'multiple']),
  values: z
    .array(ChoicesSchema.partial({ id: true }))
    .optional()
    .meta({ description: 'The answer. An entry without an id is free text.' }),
  choices: z.array(ChoicesSchema).optional(),
});

/**
 * A field made of other fields, which may themselves be composite, to any depth. The fields array
 * is required but may be empty.
 */
export const CompositeReviewFieldSchema = schemas.register(
  'CompositeReviewField',
  BaseReviewFieldSchema.extend({
    fieldType: z.literal('composite'),
    compositeType: z.enum(['Image', 'Video', 'NativeVideo', 'Simple']),
    prompt: z.string().optional(),
    count: z.number().optional(),
    // A getter, because ReviewFieldSchema is a const declared further down: a plain property would
    // read it while the module loads and throw a ReferenceError. The written return type is needed
    // too, since TypeScript cannot infer a type that refers to itself.
    get fields(): z.ZodArray<typeof ReviewFieldSchema> {
      return z.array(ReviewFieldSchema);
    },
  }),
);

// The API's validation errors for the form's fields

const ReviewFieldErrorSchema = z.looseObject({
  errorCode: z.string(),
  message: z.string(),
  detail: z
    .looseObject({
      profanity: z.array(z.string()).optional().meta({ description: 'The flagged words' }),
      invalid: z.string().optional().meta({ description: 'The invalid e-mail address' }),
    })
    .optional()
    .meta({ deprecated: true }),
  details: z
    .array(
      z.discriminatedUnion('type', [
        z.object({ type: z.literal('profanity-words'), profanity: z.array(z.string()) }),
        z.object({ type: z.literal('invalid-email'), invalid: z.string() }),
        z.object({ type: z.literal('other'), detail: z.json() }),
      ]),
    )
    .optional(),
});

/**
 * The error is required, so a field without one does not match. The error object is loose and
 * keeps keys that it does not declare.
 */
export const SimpleNumericReviewFieldWithErrorSchema = SimpleNumericReviewFieldSchema.extend({
  error: ReviewFieldErrorSchema,
});

/**
 * The same rule for text and e-mail answers. It extends the text variant, so the value is still
 * checked as a string.
 */
export const SimpleTextReviewFieldSchemaWithErrorSchema = SimpleTextReviewFieldSchema.extend({
  error: ReviewFieldErrorSchema,
});

/**
 * Rebuilt from the extended variants, because a union has no extend of its own.
 */
export const SimpleReviewFieldWithErrorSchema = z.union([
  SimpleNumericReviewFieldWithErrorSchema,
  SimpleTextReviewFieldSchemaWithErrorSchema,
]);

/**
 * As with simple fields, the error is required: a bare collection field is refused.
 */
export const CollectionReviewFieldWithErrorSchema = CollectionReviewFieldSchema.extend({
  error: ReviewFieldErrorSchema,
});

/**
 * Here the error is optional, because the fault may lie in a sub-field rather than in the
 * composite itself. A composite without an error therefore passes where a simple field would fail.
 * The extended error stays loose and adds room for details about sub-fields.
 */
export const CompositeReviewFieldWithErrorSchema = schemas.register(
  'CompositeReviewFieldWithError',
  CompositeReviewFieldSchema.extend({
    error: ReviewFieldErrorSchema.extend({
      fields: z.array(z.json()).optional().meta({ description: 'What is wrong with the sub-fields' }),
    }).optional(),
  }),
);

/**
 * Stars without an error match no branch: the simple one misses the error, and the others refuse
 * the field type.
 */
export const ReviewFieldWithErrorSchema = z.union([
  SimpleReviewFieldWithErrorSchema,
  CollectionReviewFieldWithErrorSchema,
  CompositeReviewFieldWithErrorSchema,
]);

/**
 * Closes the recursion that the composite's getter opens. It must stand after its three members,
 * which it reads at once, and nothing may read the composite's fields before this constant is set.
 */
export const ReviewFieldSchema = schemas.register(
  'ReviewField',
  z.union([SimpleReviewFieldSchema, CollectionReviewFieldSchema, CompositeReviewFieldSchema]),
);

/**
 * Loose on purpose: a plain empty object schema would strip every key and send back {}. With it, {
 * form: { revision: 3 } } survives intact. The value must still be an object.
 */
export const AddReviewContextSchema = z
  .looseObject({})
  .meta({ description: 'Opaque; goes back unchanged with the review' });

/**
 * The context issued here uses the same schema as the one in AddReviewRequestSchema, so it passes
 * through both unchanged. startedAt belongs to the template only.
 */
export const ReviewTemplateSchema = schemas.register(
  'ReviewTemplate',
  z.object({
    pageId: z.string().meta({ example: '1234' }),
    fields: z.array(ReviewFieldSchema),
    context: AddReviewContextSchema,
    startedAt: z
      .string()
      .meta({ description: 'When the form was issued', example: '2021-03-25T13:59:51.550Z' }),
  }),
);

// The posted review

const simpleAnswerKeys = {
  id: true,
  key: true,
  fieldType: true,
  answerType: true,
  inputType: true,
  value: true,
} as const;

/**
 * pick narrows the declared keys to those of an answer, and loose then lets the rest of the form
 * field through. A label is thus kept without being checked, while a value of '4' is still
 * refused.
 */
export const AddReviewSimpleNumericFieldSchema =
  SimpleNumericReviewFieldSchema.pick(simpleAnswerKeys).loose();

/**
 * The text counterpart, built from the same key list so that the two variants cannot drift apart.
 */
export const AddReviewSimpleTextFieldSchema = SimpleTextReviewFieldSchema.pick(simpleAnswerKeys).loose();

/**
 * Again answerType decides between the variants, as in the form's own union.
 */
export const AddReviewSimpleFieldSchema = z.union([
  AddReviewSimpleNumericFieldSchema,
  AddReviewSimpleTextFieldSchema,
]);

/**
 * choices is not picked, so a client may send the whole form field back and its choices pass as
 * undeclared keys.
 */
export const AddReviewCollectionFieldSchema = CollectionReviewFieldSchema.pick({
  id: true,
  key: true,
  fieldType: true,
  inputType: true,
  answerType: true,
  values: true,
}).loose();

/**
 * Picks without fields, so that the getter can replace the form's sub-fields with posted ones.
 * extend keeps the looseness set before it, which is how fileData gets through without being
 * declared here.
 */
export const AddReviewCompositeFieldSchema = schemas.register(
  'AddReviewCompositeField',
  CompositeReviewFieldSchema.pick({ id: true, key: true, fieldType: true, compositeType: true })
    .loose()
    .extend({
      // Refers to the posted union rather than ReviewFieldSchema. With the form's schema, nested
      // answers would lose their undeclared keys.
      get fields(): z.ZodArray<typeof AddReviewFieldSchema> {
        return z.array(AddReviewFieldSchema);
      },
    }),
);

/**
 * The recursive union for answers. Like ReviewFieldSchema, it must follow its members.
 */
export const AddReviewFieldSchema = schemas.register(
  'AddReviewField',
  z.union([AddReviewSimpleFieldSchema, AddReviewCollectionFieldSchema, AddReviewCompositeFieldSchema]),
);

/** An uploaded image or video, sent as the `fileData` of its composite field. */
export const AddReviewFileDataSchema = z.object({
  url: z.string(),
  publicId: z.string().meta({ description: 'The id of the upload at the media host' }),
  size: z.number().meta({ description: 'In bytes' }),
  width: z.number(),
  height: z.number(),
});

/**
 * Only the context and the fields are loose. This outer object is plain, so an undeclared key at
 * the top level is dropped.
 */
export const AddReviewRequestSchema = schemas.register(
  'AddReviewRequest',
  z.object({
    context: AddReviewContextSchema,
    fields: z.array(AddReviewFieldSchema),
    browser: z.string().optional().meta({ example: 'firefox' }),
    iovationToken: z.string().optional().meta({ description: 'An opaque device fingerprint' }),
    orderId: z.string().optional(),
  }),
);

/**
 * The e-mail address is checked for its format, and the comment is required but may be an empty
 * string.
 */
export const FlagReviewRequestSchema = z.object({
  flagType: z.enum([
    'unhelpful',
    'profane',
    'wrong_product',
    'spam',
    'duplicate',
    'copyright',
    'not_review',
    'helpful',
    'customer_image',
    'other',
  ]),
  comment: z.string(),
  email: z.email(),
});

/**
 * The types from here on are inferred, so a change to a schema changes its type as well and the
 * two cannot disagree.
 */
export type RatingHistogramColumn = z.infer<typeof RatingHistogramColumnSchema>;
export type RatingHistogram = z.infer<typeof RatingHistogramSchema>;
export type PartialReview = z.infer<typeof PartialReviewSchema>;
export type ReviewTag = z.infer<typeof ReviewTagSchema>;
export type ReviewSection = z.infer<typeof ReviewSectionSchema>;
export type ReviewMedia = z.infer<typeof ReviewMediaSchema>;
export type ReviewSummary = z.infer<typeof ReviewSummarySchema>;
export type ProductReview = z.infer<typeof ProductReviewSchema>;
export type ReviewsResponse = z.infer<typeof ReviewsResponseSchema>;
/**
 * sortBy has the enum's type, so callers pass SortingCriteria.Newest rather than a bare string.
 */
export type ReviewsRequest = z.infer<typeof ReviewsRequestSchema>;
export type BaseReviewField = z.infer<typeof BaseReviewFieldSchema>;
export type SimpleReviewField = z.infer<typeof SimpleReviewFieldSchema>;
export type Choices = z.infer<typeof ChoicesSchema>;
export type CollectionReviewField = z.infer<typeof CollectionReviewFieldSchema>;
export type CompositeReviewField = z.infer<typeof CompositeReviewFieldSchema>;
/**
 * Narrow by fieldType first, and for simple fields by answerType, to get the right type of value.
 */
export type ReviewField = z.infer<typeof ReviewFieldSchema>;
/**
 * After narrowing to a composite, the error may still be undefined.
 */
export type ReviewFieldWithError = z.infer<typeof ReviewFieldWithErrorSchema>;
export type ReviewTemplate = z.infer<typeof ReviewTemplateSchema>;
export type AddReviewSimpleField = z.infer<typeof AddReviewSimpleFieldSchema>;
export type AddReviewCollectionField = z.infer<typeof AddReviewCollectionFieldSchema>;
export type AddReviewCompositeField = z.infer<typeof AddReviewCompositeFieldSchema>;
/**
 * Because the schemas are loose, undeclared properties can be read but have the type unknown.
 */
export type AddReviewField = z.infer<typeof AddReviewFieldSchema>;
export type AddReviewFileData = z.infer<typeof AddReviewFileDataSchema>;
export type AddReviewRequest = z.infer<typeof AddReviewRequestSchema>;
export type FlagReviewRequest = z.infer<typeof FlagReviewRequestSchema>;
