/*
 * Holds the shapes for product questions and their answers: the search request, the two
 * submissions and the paged response. Answers nest in questions, and questions in the response, so
 * each schema is defined before the one that uses it. The category lists come from the enum module
 * and feed both the per-type schemas and the submission.
 */
import { z } from 'zod';
import { PagingSchema } from '../registry/PagingSchema';
import { schemas } from '../registry/schemas';
import { AnswerType, productQuestionCategories, serviceQuestionCategories } from './questionEnums';
import { SortingCriteriaSchema } from './review';

/**
 * The offset and page size are real numbers here; the query schema of the questions route covers
 * the same two fields when they arrive as text.
 */
export const QuestionsRequestSchema = z.object({
  productId: z.string(),
  sortBy: SortingCriteriaSchema.optional(),
  offset: z.number().optional(),
  pageSize: z.number().optional(),
  searchTerm: z.string().optional(),
});

export const QuestionTypeSchema = z
  .enum(['product', 'service'])
  .meta({ description: "Whether the question is about the product or the store's service" });

export const QuestionCategoryForProductSchema = z.enum(productQuestionCategories);

export const QuestionCategoryForServiceSchema = z.enum(serviceQuestionCategories);

/**
 * The category is checked against both lists joined, independently of type: a 'service' question
 * with the category 'Usage' passes, while 'Weather', which is in neither list, fails. The category
 * may also be left out.
 */
export const AddQuestionRequestSchema = schemas.register(
  'AddQuestionRequest',
  z.object({
    firstName: z.string().max(40),
    question: z.string().max(2000),
    location: z.string().max(40),
    email: z.email(),
    type: QuestionTypeSchema,
    category: z.enum([...productQuestionCategories, ...serviceQuestionCategories]).optional(),
  }),
);

/**
 * Accepts the values of the enum, not its member names: 'Product Owner' passes and 'PRODUCT_OWNER'
 * does not.
 */
export const AnswerTypeSchema = z.enum(AnswerType);

export const AnswerSchema = schemas.register(
  'Answer',
  z.object({
    id: z.number(),
    author: z.string(),
    answerType: AnswerTypeSchema,
    text: z.string(),
    likes: z.number(),
    dislikes: z.number(),
  }),
);

export const QuestionSchema = schemas.register(
  'Question',
  z.object({
    id: z.string(),
    author: z.string(),
    text: z.string(),
    answers: z.array(AnswerSchema),
  }),
);

export const QuestionsResponseSchema = schemas.register(
  'QuestionsResponse',
  z.object({
    productId: z.string().meta({ example: '12345' }),
    questions: z.array(QuestionSchema),
    paging: PagingSchema,
  }),
);

/**
 * Uses the same length limits as a new question, so a change to one set of limits has to be made
 * in the other as well.
 */
export const PostAnswerRequestSchema = z.object({
  email: z.email(),
  answer: z.string().max(2000),
  firstName: z.string().max(40),
  location: z.string().max(40),
});

export type QuestionsRequest = z.infer<typeof QuestionsRequestSchema>;
export type QuestionType = z.infer<typeof QuestionTypeSchema>;
export type QuestionCategoryForProduct = z.infer<typeof QuestionCategoryForProductSchema>;
export type QuestionCategoryForService = z.infer<typeof QuestionCategoryForServiceSchema>;
export type AddQuestionRequest = z.infer<typeof AddQuestionRequestSchema>;
export type Answer = z.infer<typeof AnswerSchema>;
export type Question = z.infer<typeof QuestionSchema>;
export type QuestionsResponse = z.infer<typeof QuestionsResponseSchema>;
export type PostAnswerRequest = z.infer<typeof PostAnswerRequestSchema>;
