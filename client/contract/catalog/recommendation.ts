/*
 * Defines two exchanges: general recommendations for places on a page, and the battery recommender
 * with its questionnaire. A general request names spots, and the response holds recommendations
 * that each carry their spot and are either categories or products, told apart by type. That
 * response exists in two parallel families, with and without old prices, which share the category
 * variant. The battery part takes a flat query of answers as text, parses it into typed values and
 * answers with a list of batteries; the questionnaire schemas describe what is asked. Schemas
 * build on earlier constants, so their order in the module matters.
 */
import { z } from 'zod';
import { schemaStringAsBoolean, schemaStringAsNumber } from '../registry/schemaStringAs';
import { schemas } from '../registry/schemas';
import { StateSchema, ZipCodeSchema } from '../registry/textSchemas';
import { BasicProductInfoSchema, BasicProductInfoWithOldPriceSchema } from './product';
import { RecommendationSpot } from './recommendationEnums';

/**
 * Built from the enum's values, so a request has to send a value such as 'cart_rr', not a member
 * name.
 */
export const RecommendationSpotSchema = schemas.register('RecommendationSpot', z.enum(RecommendationSpot));

/**
 * One request both asks for recommendations and reports an event; with empty spots it does the
 * latter alone. The arrays productIds, quantities and prices are parallel: with ids ['a', 'b'],
 * quantities [1, 3] and prices [5, 8], product 'b' was taken 3 times at 8. The schema does not
 * compare their lengths, so the sender has to keep them aligned and may not drop an entry from
 * just one of them.
 */
export const RecommendationRequestSchema = schemas.register(
  'RecommendationRequest',
  z.object({
    appId: z.string().meta({ description: 'The application id at the recommendation engine' }),
    trackingId: z.string().meta({ description: "The shopper's tracking id at the recommendation engine" }),
    url: z
      .string()
      .meta({ description: 'The page the recommendations are for, as the recommendation engine knows it' }),
    spots: z.array(RecommendationSpotSchema).meta({
      description: 'Empty to only report an event',
      example: [RecommendationSpot.AddToCartTrending],
    }),
    vehicleId: z.string().optional(),
    customerId: z.string().optional(),
    event: z
      .string()
      .optional()
      .meta({ description: 'The event to report, such as a product view or a purchase' }),
    productIds: z.array(z.string()).optional().meta({ description: 'The products that the event concerns' }),
    quantities: z.array(z.number()).optional().meta({ description: 'In the order of productIds' }),
    prices: z.array(z.number()).optional().meta({ description: 'In the order of productIds' }),
    excludedItemIds: z
      .array(z.string())
      .optional()
      .meta({ description: 'The products not to be recommended' }),
    transactionId: z.string().optional().meta({ description: 'For instance the order id' }),
    grandTotal: z.number().optional(),
    region: StateSchema.optional().meta({ example: 'CA' }),
  }),
);

export const RecommendationCategorySchema = schemas.register(
  'RecommendationCategory',
  z.object({ image: z.string(), name: z.string(), url: z.string() }),
);

/**
 * The literal type is what the unions below use to choose this variant; it must differ from the
 * literal of the product variants.
 */
export const CategoryRecommendationsSchema = schemas.register(
  'CategoryRecommendations',
  z.object({
    spot: RecommendationSpotSchema,
    type: z.literal('categories'),
    items: z.array(RecommendationCategorySchema),
    title: z.string(),
  }),
);

export const ProductRecommendationSchema = schemas.register(
  'ProductRecommendation',
  z.object({
    spot: RecommendationSpotSchema,
    type: z.literal('products'),
    items: z.array(BasicProductInfoSchema),
    title: z.string(),
  }),
);

/**
 * Replaces items and inherits spot, title and the literal type 'products'. Because that literal is
 * unchanged, this schema and ProductRecommendationSchema cannot stand in the same discriminated
 * union, which is why there are two unions.
 */
export const ProductRecommendationWithOldPriceSchema = schemas.register(
  'ProductRecommendationWithOldPrice',
  ProductRecommendationSchema.extend({ items: z.array(BasicProductInfoWithOldPriceSchema) }),
);

/**
 * The parser reads type first and checks the value against the matching variant alone, so an error
 * concerns that variant's fields. In TypeScript, a test of type narrows items to categories or
 * products.
 */
export const RecommendationSchema = schemas.register(
  'Recommendation',
  z.discriminatedUnion('type', [CategoryRecommendationsSchema, ProductRecommendationSchema]),
);

/**
 * Mirrors RecommendationSchema with the old-price product variant in place of the plain one; a new
 * kind of recommendation has to be added to both unions to appear in both responses.
 */
export const RecommendationWithOldPriceSchema = schemas.register(
  'RecommendationWithOldPrice',
  z.discriminatedUnion('type', [CategoryRecommendationsSchema, ProductRecommendationWithOldPriceSchema]),
);

export const RecommendationResponseSchema = schemas.register(
  'RecommendationResponse',
  z.object({ recommendations: z.array(RecommendationSchema) }),
);

/**
 * Has the same envelope as RecommendationResponseSchema, so code that reads just spot, type and
 * title can treat both responses alike.
 */
export const RecommendationResponseWithOldPriceSchema = schemas.register(
  'RecommendationResponseWithOldPrice',
  z.object({ recommendations: z.array(RecommendationWithOldPriceSchema) }),
);

// The battery recommender

export const BatteryRecommendationRequestSchema = schemas.register(
  'BatteryRecommendationRequest',
  z.object({
    averageCommuteMiles: z
      .enum(['0-15', '15-30', '30-45', '45+'])
      .meta({ description: 'The average drive or commute' }),
    averageCommuteMinutes: z
      .enum(['0-20', '20-40', '40-60', '60+'])
      .meta({ description: 'The average daily commute' }),
    batteryAge: schemaStringAsNumber({ propName: 'batteryAge' }).meta({
      description: 'When the battery was last replaced',
    }),
    changeYear: schemaStringAsNumber({ propName: 'changeYear' })
      .optional()
      .meta({ description: 'The year the battery was last changed' }),
    dailyStops: z.enum(['0-3', '3-6', '6-9', '9+']).meta({ description: 'The places stopped at on a day' }),
    infotainmentOrElectronicPlugins: schemaStringAsBoolean('infotainmentOrElectronicPlugins').meta({
      description: 'Whether infotainment or electronic plug-ins are used in the vehicle',
    }),
    longPeriodsNoDriving: schemaStringAsBoolean('longPeriodsNoDriving').meta({
      description: 'Whether the vehicle stood still for 3 weeks in the past 3 months',
    }),
    premiumAudioOrPackage: schemaStringAsBoolean('premiumAudioOrPackage').meta({
      description: 'Whether the vehicle has premium audio or a premium package',
    }),
    primarilyStopAndGo: schemaStringAsBoolean('primarilyStopAndGo').meta({
      description: 'Whether more than half of the daily driving is in stop-and-go traffic',
    }),
    startStop: schemaStringAsBoolean('startStop').meta({
      description: 'Whether the vehicle has start-stop technology',
    }),
    supercharger: schemaStringAsBoolean('supercharger')
      .optional()
      .meta({ description: 'Whether the engine has a built-in supercharger' }),
    winchOrSnowPlow: schemaStringAsBoolean('winchOrSnowPlow').meta({
      description: 'Whether the vehicle has an add-on that takes much energy, such as a winch or a snowplow',
    }),
    zip: ZipCodeSchema.meta({ description: "The battery's mean life is estimated from it" }),
    vehicleId: z.string(),
  }),
);

/**
 * Describes one suggested battery. The cranking amps are a string, so a caller has to convert them
 * before comparing or sorting by size. The reason codes are an array and may be empty as far as
 * the schema goes.
 */
export const BatteryRecommendationSchema = schemas.register(
  'BatteryRecommendation',
  z.object({
    originalEquipmentGroup: z.string().meta({ description: 'The OE group size from the BCI catalogue' }),
    coldCrankingAmps: z.string().meta({ description: 'From the BCI catalogue' }),
    partNumber: z.string(),
    partSKU: z.string(),
    isAuxiliary: z.boolean(),
    reasonCodes: z.array(z.string()).meta({ description: 'The reasons for the recommendation' }),
  }),
);

export const BatteryRecommendationResponseSchema = schemas.register(
  'BatteryRecommendationResponse',
  z.object({ recommendations: z.array(BatteryRecommendationSchema) }),
);

/**
 * Shared by both kinds of question, so the info text is documented the same way in each.
 */
const questionInfo = z.string().meta({ description: "The explanation behind the question's info button" });

/**
 * Separates the shown text from the sent one, so a label can be reworded without changing what the
 * recommender receives.
 */
const PrimaryAnswerSchema = schemas.register(
  'PrimaryAnswer',
  z.object({
    label: z.string().meta({ description: 'What is shown' }),
    value: z.string().meta({ description: 'What is sent' }),
  }),
);

/**
 * The title is cut into pieces so that single words can have a style. As nothing is put between
 * the pieces, the spaces belong in the labels: 'How many ', 'miles' and ' is your average drive or
 * commute?' join to one readable sentence, and without the trailing and leading spaces the words
 * would run together. The chosen answer's value is sent under the question's name.
 */
const PrimaryQuestionSchema = schemas.register(
  'PrimaryQuestion',
  z
    .object({
      info: questionInfo,
      name: z.string().meta({ description: 'The key of the answer' }),
      title: z.array(z.object({ label: z.string(), style: z.string().optional() })).meta({
        description: 'Pieces that are shown one after another, with nothing in between',
        example: [
          { label: 'How many ' },
          { label: 'miles', style: 'bold' },
          { label: ' is your average drive or commute?' },
        ],
      }),
      subtitle: z.string().optional(),
      answers: z.array(PrimaryAnswerSchema),
    })
    .meta({ description: 'A question with one answer' }),
);

/**
 * Has a key where a primary answer has a value: each checkbox is an answer of its own, so it needs
 * its own name and not one value out of several.
 */
const SecondaryAnswerSchema = schemas.register(
  'SecondaryAnswer',
  z.object({ title: z.string(), subtitle: z.string(), key: z.string() }),
);

/**
 * Several boxes can be ticked at once, so name does not hold an answer itself but groups the
 * checkboxes, whose keys identify the single answers. The title is a plain string here, not a list
 * of styled pieces.
 */
const SecondaryQuestionSchema = schemas.register(
  'SecondaryQuestion',
  z
    .object({
      info: questionInfo,
      name: z.string().meta({ description: 'The key that groups the answers, each under its own key' }),
      title: z.string(),
      subtitle: z.string(),
      checkboxes: z.array(SecondaryAnswerSchema),
    })
    .meta({ description: 'A question with checkboxes' }),
);

/**
 * Keeps the two kinds in separate arrays, so the kind of a question follows from the array it is
 * in and needs no type field.
 */
export const BatteryRecommendationQuestionsSchema = schemas.register(
  'BatteryRecommendationQuestions',
  z.object({ primary: z.array(PrimaryQuestionSchema), secondary: z.array(SecondaryQuestionSchema) }),
);

export type RecommendationRequest = z.infer<typeof RecommendationRequestSchema>;
export type RecommendationCategory = z.infer<typeof RecommendationCategorySchema>;
export type CategoryRecommendations = z.infer<typeof CategoryRecommendationsSchema>;
export type ProductRecommendation = z.infer<typeof ProductRecommendationSchema>;
export type ProductRecommendationWithOldPrice = z.infer<typeof ProductRecommendationWithOldPriceSchema>;
export type Recommendation = z.infer<typeof RecommendationSchema>;
export type RecommendationWithOldPrice = z.infer<typeof RecommendationWithOldPriceSchema>;
export type RecommendationResponse = z.infer<typeof RecommendationResponseSchema>;
export type RecommendationResponseWithOldPrice = z.infer<typeof RecommendationResponseWithOldPriceSchema>;
/**
 * Inferred from the parsed result, not from the query text: batteryAge is a number and startStop a
 * boolean here, although both arrive as strings such as '0' and 'false'. Code that builds the
 * query has to turn them back into text.
 */
export type BatteryRecommendationRequest = z.infer<typeof BatteryRecommendationRequestSchema>;
export type BatteryRecommendation = z.infer<typeof BatteryRecommendationSchema>;
export type BatteryRecommendationResponse = z.infer<typeof BatteryRecommendationResponseSchema>;
/**
 * The questionnaire's part schemas stay private to the module; other code gets their shapes
 * through these types.
 */
export type PrimaryAnswer = z.infer<typeof PrimaryAnswerSchema>;
export type PrimaryQuestion = z.infer<typeof PrimaryQuestionSchema>;
export type SecondaryAnswer = z.infer<typeof SecondaryAnswerSchema>;
export type SecondaryQuestion = z.infer<typeof SecondaryQuestionSchema>;
export type BatteryRecommendationQuestions = z.infer<typeof BatteryRecommendationQuestionsSchema>;
