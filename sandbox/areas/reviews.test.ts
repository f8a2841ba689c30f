/*
 * Sends requests to the review and question routes and parses the replies with the client's
 * schemas, so a reply that breaks the contract fails before its values are compared. Reading is
 * checked through totals, page lengths and order. Writing is checked through pairs of requests,
 * one with a banned word and one without. The expected totals and ratings are tied to the seeded
 * products, so a change to that data must be carried over here.
 */
import { QuestionsResponseSchema } from '@client/contract/catalog/question';
import {
  type RatingHistogramColumn,
  ReviewSummarySchema,
  ReviewsResponseSchema,
  ReviewTemplateSchema,
} from '@client/contract/catalog/review';
import { ProfanityError, ReviewValidationError } from '@client/contract/errors/typedErrors';
import { productNumbered } from '../seed/products';
import { testApi } from './testApi';

// This import attaches the schemas to the error classes.
import '@client/contract/errors/errorSchemas';

const { send } = testApi();
const idOf = (partNumber: string) => productNumbered(partNumber).id;
const tireShine = idOf('PTC1');

/**
 * With the default query the address ends in a bare "?", so the route falls back to its own order
 * and page size.
 */
const reviewsOf = async (id: string, query = '') =>
  ReviewsResponseSchema.parse(await send(`GET /products/${id}/reviews?${query}`));

// The rows cover a product without reviews, one whose reviews fit on a page, and one with 1088, of
// which the default page holds 10.
test.each([
  ['PTC4', 0, 0],
  ['PTC2', 3, 3],
  ['PTC1', 1088, 10],
])('%s has %i reviews', async (partNumber, total, onFirstPage) => {
  const { reviews, paging } = await reviewsOf(idOf(partNumber));
  expect([paging.totalResults, reviews.length]).toEqual([total, onFirstPage]);
  const summary = ReviewSummarySchema.parse(await send(`GET /products/${idOf(partNumber)}/reviews/summary`));
  expect(summary.reviewsCount).toBe(total);
  // A missing histogram counts as zero, which can only pass for the product without reviews.
  const columns = Object.values(summary.ratingHistogram ?? {}) as RatingHistogramColumn[];
  expect(columns.reduce((sum, { count }) => sum + count, 0)).toBe(total);
});

test('reviews are returned in the requested order and from the requested offset', async () => {
  const lowest = await reviewsOf(tireShine, 'sortBy=LowestRating&pageSize=40');
  expect(lowest.reviews.map(({ rating }) => rating)).toEqual([...Array(31).fill(1), ...Array(9).fill(2)]);
  // Offset 30 starts at the last of the 31 one-star reviews, so this page spans both ratings. It
  // equals the slice only if reviews with the same rating keep their order between requests.
  const next = await reviewsOf(tireShine, 'sortBy=LowestRating&offset=30&pageSize=5');
  expect(next.reviews).toEqual(lowest.reviews.slice(30, 35));
  const [withPictures] = (await reviewsOf(tireShine, 'imageOnly=true')).reviews;
  expect(withPictures?.media[0]).toMatchObject({ type: 'image', headline: withPictures?.title });
});

test('a review is accepted unless it contains banned words', async () => {
  const { fields, context } = ReviewTemplateSchema.parse(
    await send(`GET /products/${tireShine}/reviews/template`),
  );
  const [comments] = fields.filter(({ key }) => key === 'comments');
  // Sends back the template's context and its comments field with a value filled in, as the route
  // expects the field's key along with the text.
  const write = (value: string) =>
    send(`POST /products/${tireShine}/reviews`, { context, fields: [{ ...comments, value }] });

  expect(await write('It shines.')).toBeUndefined();
  // The capital and the exclamation mark don't hide the word, and the refusal names it as the list
  // spells it: "junk".
  const refusal = ReviewValidationError.schema.parse(await write('What a piece of Junk!'));
  expect(refusal).toMatchObject({
    data: { fields: [{ key: 'comments', error: { detail: { profanity: ['junk'] } } }] },
  });
});

test.each([
  ['PTC4', '', 0],
  ['PTC2', '', 3],
  ['PTC1', '', 4],
  ['PTC1', 'STORE', 1],
])('%s has questions about %p: %i', async (partNumber, searchTerm, total) => {
  const response = await send(
    `GET /products/${idOf(partNumber)}/questions?searchTerm=${searchTerm}&pageSize=3`,
  );
  const { questions, paging } = QuestionsResponseSchema.parse(response);
  // With a page size of 3, PTC1's 4 questions give a total of 4 but a page of 3.
  expect([paging.totalResults, questions.length]).toEqual([total, Math.min(total, 3)]);
});

test('a question and its answer are accepted unless they contain banned words', async () => {
  const person = { firstName: 'Ruth', location: 'Denver, CO', email: 'ruth@example.com' };
  const question = { ...person, question: 'Is it damn black?', type: 'product' };
  const refusal = ProfanityError.schema.parse(await send(`POST /products/${tireShine}/questions`, question));
  // Questions report the words in one list for the whole request, whereas reviews report them for
  // each field.
  expect(refusal).toMatchObject({ data: { restrictedWords: ['damn'] } });
  expect(
    await send(`POST /products/${tireShine}/questions`, { ...question, question: 'Is it black?' }),
  ).toBeUndefined();

  // An accepted question returns no body, so the ID for the answer's address has to come from the
  // list.
  const { questions } = QuestionsResponseSchema.parse(await send(`GET /products/${tireShine}/questions`));
  const answers = `POST /products/${tireShine}/questions/${questions[0]?.id}/answers`;
  expect(await send(answers, { ...person, answer: 'Very.' })).toBeUndefined();
});
