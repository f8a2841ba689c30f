/*
 * Checks the review schemas by parsing small hand-built fields and forms. The fixtures are valid
 * as they stand, and each case spreads one and changes a single property, so a refusal points to
 * that property. Nested composites test the recursion, and comparing parsed output with its input
 * shows which undeclared keys survive.
 */
import {
  AddReviewRequestSchema,
  ReviewFieldSchema,
  ReviewFieldWithErrorSchema,
  ReviewSummarySchema,
  ReviewsResponseSchema,
} from './review';
import { reviewSummaryExample, reviewsResponseExample } from './reviewExamples';

const stars = {
  key: 'rating',
  fieldType: 'simple',
  inputType: 'Stars',
  answerType: 'numeric',
  label: 'Your rating',
  value: 4,
};
const email = {
  key: 'email',
  fieldType: 'simple',
  inputType: 'TextBox',
  answerType: 'email',
  value: 'a@b.co',
};
const usage = { key: 'usage', fieldType: 'collection', inputType: 'Dropdown', answerType: 'single' };
const composite = (...fields: object[]) => ({
  key: 'media_image_0',
  fieldType: 'composite',
  compositeType: 'Image',
  fields,
});

test.each([
  ['a number for stars', stars, true],
  ['text for stars', { ...stars, value: '4' }, false],
  ['a number for an e-mail address', { ...email, value: 4 }, false],
  ['a collection without choices', usage, true],
  ['fields at any depth', composite(composite(stars, email)), true],
  ['a fault at any depth', composite(composite({ ...stars, inputType: 'Dropdown' })), false],
])('a form may hold %s: %#', (_, field, valid) => {
  // For the last case, the simple schemas refuse the input type Dropdown and the other schemas
  // refuse the field type, so the fault sinks both enclosing composites.
  expect(ReviewFieldSchema.safeParse(field).success).toBe(valid);
});

test('a posted review keeps what it does not declare', () => {
  const review = {
    context: { form: { revision: 3 } },
    fields: [stars, { ...composite(composite(email)), fileData: { url: 'https://media.example/1.jpg' } }],
  };
  // The label of stars, the revision and fileData are all undeclared in the posted schemas. A
  // strict-shaped z.object would drop them and break this equality.
  expect(AddReviewRequestSchema.parse(review)).toEqual(review);
});

test('a refused field has an error, unless its sub-fields may have it', () => {
  const error = { errorCode: 'profanity', message: 'No', detail: { profanity: ['darn'] }, more: 1 };
  expect(ReviewFieldWithErrorSchema.parse({ ...stars, error })).toEqual({ ...stars, error });
  expect(ReviewFieldWithErrorSchema.safeParse(stars).success).toBe(false);
  expect(ReviewFieldWithErrorSchema.safeParse(usage).success).toBe(false);
  expect(ReviewFieldWithErrorSchema.safeParse(composite(stars)).success).toBe(true);
});

test('the examples of the document are valid', () => {
  // Plain objects strip unknown keys, so equality also proves that the examples contain no
  // undeclared ones.
  expect(ReviewSummarySchema.parse(reviewSummaryExample)).toEqual(reviewSummaryExample);
  expect(ReviewsResponseSchema.parse(reviewsResponseExample)).toEqual(reviewsResponseExample);
});
