/*
 * Lists a product's questions with search, sorting and paging, and accepts new questions and
 * answers without storing them. The posting routes only validate: the product, and for an answer
 * the question too, must exist, and refuseWords rejects texts with refused words. What passes gets
 * an empty 204.
 */
import {
  AddQuestionRequestSchema,
  PostAnswerRequestSchema,
  type QuestionsResponse,
} from '@client/contract/catalog/question';
import { QuestionsQuerySchema } from '@client/contract/catalog/questionRoutes';
import { NotFoundError, ProfanityError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';
import { questionsOf } from '../seed/products/questions';
import { getProduct } from './products';
import { readPage } from './readPage';
import { refusedWordsIn } from './refusedWords';

/** Routes for product questions. New questions and answers await moderation, so they never appear. */
export function questionsArea(api: FastifyInstance) {
  api.get<{ Params: { id: string } }>('/products/:id/questions', ({ params, query }): QuestionsResponse => {
    const { searchTerm = '', sortBy, ...range } = readInput(QuestionsQuerySchema, query, 'query');
    // The term is matched as one piece, ignoring case, against the question and its answers joined
    // together. An absent term is an empty string, which each question contains.
    const found = questionsOf(getProduct(params.id)).filter(({ text, answers }) =>
      [text, ...answers.map((answer) => answer.text)]
        .join(' ')
        .toLowerCase()
        .includes(searchTerm.trim().toLowerCase()),
    );
    // reverse works in place, but filter has already made a new array, so the seed's list keeps
    // its order. Sort values other than 'Oldest' leave the order as it is.
    const { page, paging } = readPage(sortBy === 'Oldest' ? found.reverse() : found, range);
    return { productId: params.id, questions: page, paging };
  });

  api.post<{ Params: { id: string } }>('/products/:id/questions', ({ params, body }, reply) => {
    // Called only for its exception, so an unknown product is reported before the body is read.
    getProduct(params.id);
    refuseWords(readInput(AddQuestionRequestSchema, body, 'body').question);
    return reply.code(204).send();
  });

  api.post<{ Params: { id: string; questionId: string } }>(
    '/products/:id/questions/:questionId/answers',
    ({ params, body }, reply) => {
      // The question is looked up among this product's own, so an id from another product's list
      // is not found.
      if (!questionsOf(getProduct(params.id)).some(({ id }) => id === params.questionId)) {
        throw new ApiError(NotFoundError, `There is no question ${params.questionId}.`);
      }
      refuseWords(readInput(PostAnswerRequestSchema, body, 'body').answer);
      return reply.code(204).send();
    },
  );
}

function refuseWords(text: string) {
  const restrictedWords = refusedWordsIn(text);
  if (restrictedWords.length > 0) {
    throw new ApiError(ProfanityError, 'Please choose other words.', { restrictedWords });
  }
}
