/*
 * Declares the operations on a product's questions: asking, answering, listing and voting on
 * answers. All of them start from the product id in the path, and those that concern a question or
 * an answer extend it with a further id. The writing routes answer with the empty schema, so a
 * client has to fetch the list again to see the result. ProfanityError is declared just for the
 * two routes that submit text.
 */
import { z } from 'zod';
import {
  BadCommunicationError,
  ForbiddenError,
  NotFoundError,
  ProfanityError,
  ValidationError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { VoidSchema } from '../registry/emptySchemas';
import { schemaStringAsNumber } from '../registry/schemaStringAs';
import { productIdParam } from './productIdParam';
import { AddQuestionRequestSchema, PostAnswerRequestSchema, QuestionsResponseSchema } from './question';
import { SortingCriteriaSchema } from './review';

const params = productIdParam();
/**
 * Extending gives a new schema and leaves params as it was, so the routes that need the product id
 * alone are not affected.
 */
const answerParams = params.extend({ answerId: z.string() });

export const addQuestionRoute = defineRoute({
  request: { params, body: AddQuestionRequestSchema },
  response: { schema: VoidSchema, description: 'Success' },
  errors: [ProfanityError, ValidationError, ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Add Question', tags: ['Products'] },
});

/**
 * The question is named in the path, not in the body, which carries the answer's text and its
 * author's details.
 */
export const postAnswerRoute = defineRoute({
  request: { params: params.extend({ questionId: z.string() }), body: PostAnswerRequestSchema },
  response: { schema: VoidSchema, description: 'Success' },
  errors: [ProfanityError, ValidationError, ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Add Answer', tags: ['Products'] },
});

/**
 * Offset and page size are query text, so '20' is parsed to 20. Both may be missing, and no
 * default is filled in here.
 */
export const QuestionsQuerySchema = z.object({
  offset: schemaStringAsNumber({ propName: 'offset' })
    .optional()
    .meta({ description: 'The number of questions to skip' }),
  pageSize: schemaStringAsNumber({ propName: 'pageSize' })
    .optional()
    .meta({ description: 'The number of questions to return' }),
  searchTerm: z.string().optional().meta({ description: 'A text to look for in the questions' }),
  sortBy: SortingCriteriaSchema.optional(),
});

export const getQuestionsRoute = defineRoute({
  request: { params, query: QuestionsQuerySchema },
  response: { schema: QuestionsResponseSchema, description: 'The questions and answers of the product' },
  errors: [ForbiddenError, NotFoundError, BadCommunicationError],
  openapi: { summary: 'Get Product Questions and Answers', tags: ['Products'] },
});

/**
 * An answer is addressed by product id and answer id; the question it belongs to is not part of
 * the request.
 */
export const upvoteAnswerRoute = defineRoute({
  request: { params: answerParams },
  response: { schema: VoidSchema, description: 'The vote was entered' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Upvote Answer', tags: ['Products'] },
});

export const downvoteAnswerRoute = defineRoute({
  request: { params: answerParams },
  response: { schema: VoidSchema, description: 'The vote was entered' },
  errors: [ForbiddenError, BadCommunicationError],
  openapi: { summary: 'Downvote Answer', tags: ['Products'] },
});
