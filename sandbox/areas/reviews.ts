/*
 * Registers the routes that summarize, list and accept a product's reviews and that describe the
 * review form. Reading starts from the product and the world's clock, from which the seed supplies
 * the reviews; the list is then filtered, sorted and cut into a page. Posting only checks the text
 * for refused words and stores nothing, so no state is shared between the routes.
 */
import type {
  ProductReview,
  ReviewFieldWithErrorSchema,
  ReviewSummary,
  ReviewsResponse,
  ReviewTemplate,
} from '@client/contract/catalog/review';
import { AddReviewRequestSchema } from '@client/contract/catalog/review';
import { SortingCriteria } from '@client/contract/catalog/reviewEnums';
import { ReviewsQuerySchema } from '@client/contract/catalog/reviewRoutes';
import { ReviewValidationError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import type { z } from 'zod';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { reviewsOf, summarizeReviews } from '../seed/products/reviews';
import { reviewForm } from '../seed/reviewForm';
import { getProduct } from './products';
import { readPage } from './readPage';
import { refusedWordsIn } from './refusedWords';

/**
 * Types the path parameter for the handlers. It checks nothing at run time.
 */
interface WithId {
  Params: { id: string };
}

type Compare = (one: ProductReview, other: ProductReview) => number;

/**
 * Compares the times as text, which is chronological only while they all share one sortable
 * format.
 */
const newestFirst: Compare = (one, other) => other.createTime.localeCompare(one.createTime);
/**
 * The Record type makes the compiler demand an order for every sorting criterion. The sort is
 * stable, so reviews that tie keep the order in which the seed returned them.
 */
const orders: Record<SortingCriteria, Compare> = {
  [SortingCriteria.Newest]: newestFirst,
  [SortingCriteria.Oldest]: (one, other) => newestFirst(other, one),
  [SortingCriteria.MostHelpful]: (one, other) => other.likes - one.likes,
  [SortingCriteria.HighestRating]: (one, other) => other.rating - one.rating,
  [SortingCriteria.LowestRating]: (one, other) => one.rating - other.rating,
  // Puts the reviews with the most media first but keeps those without; leaving them out is the
  // job of imageOnly.
  [SortingCriteria.Image]: (one, other) => other.media.length - one.media.length,
};

export function reviewsArea(api: FastifyInstance) {
  api.get<WithId>(
    '/products/:id/reviews/summary',
    ({ params, world }): ReviewSummary => summarizeReviews(getProduct(params.id), world.now()),
  );

  api.get<WithId>('/products/:id/reviews', ({ params, query, world }): ReviewsResponse => {
    const {
      sortBy = SortingCriteria.Newest,
      imageOnly,
      ...range
    } = readInput(ReviewsQuerySchema, query, 'query');
    // The filter makes a new array, so sorting in place can't reorder the one that reviewsOf
    // returned.
    const reviews = reviewsOf(getProduct(params.id), world.now())
      .filter(({ media }) => !imageOnly || media.length > 0)
      .sort(orders[sortBy]);
    // Paging comes last, so that the offset and the total refer to the filtered and sorted list.
    const { page, paging } = readPage(reviews, range);
    return { productId: params.id, reviews: page, paging };
  });

  api.get<WithId>(
    '/products/:id/reviews/template',
    ({ params, world }): ReviewTemplate => ({
      pageId: getProduct(params.id).id,
      fields: reviewForm,
      context: { page: params.id },
      startedAt: new Date(world.now()).toISOString(),
    }),
  );

  // Reviews await moderation, so a new one never appears in the sandbox.
  api.post<WithId>('/products/:id/reviews', ({ params, body }, reply) => {
    // The product itself isn't needed, but a failed lookup ends the request before the body is
    // read.
    getProduct(params.id);
    const { fields } = readInput(AddReviewRequestSchema, body, 'body');
    // Keeps only the refused fields, each copied with its error: a clean field yields an empty
    // array, which flatMap drops. Fields without a text value count as clean.
    const refused = fields.flatMap((field): z.infer<typeof ReviewFieldWithErrorSchema>[] => {
      const profanity =
        'value' in field && typeof field.value === 'string' ? refusedWordsIn(field.value) : [];
      if (profanity.length === 0) return [];
      const error = {
        errorCode: 'profanity',
        message: 'We do not publish some of these words.',
        detail: { profanity },
      };
      return [{ ...field, error } as z.infer<typeof ReviewFieldWithErrorSchema>];
    });
    // One refused field rejects the whole review, and the error lists all refused fields at once.
    if (refused.length > 0) {
      throw new ApiError(ReviewValidationError, 'Please choose other words.', { fields: refused });
    }
    return reply.code(204).send();
  });
}
