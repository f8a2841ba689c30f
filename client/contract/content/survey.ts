import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { DataFieldKey } from './surveyEnums';

export const SurveyQuestionTypeSchema = z.enum([
  'nps',
  'radio',
  'essay',
  'group',
  'hidden',
  'textbox',
  'menu',
  'checkbox',
  'location',
]);

export const SurveyAnswerSchema = schemas.register(
  'SurveyAnswer',
  z.object({
    id: z.number(),
    value: z.string(),
    text: z.string().meta({ description: 'The text to show' }),
  }),
);

export const BaseQuestionSchema = schemas.register(
  'BaseQuestion',
  z.object({
    type: SurveyQuestionTypeSchema,
    id: z.number(),
    title: z.string().meta({ description: 'The question as shown' }),
    hasComment: z.boolean().meta({ description: 'Whether the question takes a comment besides its answer' }),
    required: z.boolean(),
    hidden: z.boolean(),
  }),
);

export const NPSQuestionSchema = schemas.register(
  'NPSQuestion',
  BaseQuestionSchema.extend({
    type: z.literal('nps'),
    highestRateLabel: z.string().optional(),
    lowestRateLabel: z.string().optional(),
    values: z.array(SurveyAnswerSchema).meta({ description: 'The points of the scale' }),
  }),
);

export const RadioQuestionSchema = schemas.register(
  'RadioQuestion',
  BaseQuestionSchema.extend({ type: z.literal('radio'), answers: z.array(SurveyAnswerSchema) }),
);

export const EssayQuestionSchema = schemas.register(
  'EssayQuestion',
  BaseQuestionSchema.extend({ type: z.literal('essay') }),
);

export const TextboxQuestionSchema = schemas.register(
  'TextboxQuestion',
  BaseQuestionSchema.extend({ type: z.literal('textbox') }),
);

export const LocationQuestionSchema = schemas.register(
  'LocationQuestion',
  BaseQuestionSchema.extend({ type: z.literal('location') }),
);

export const MenuQuestionSchema = schemas.register(
  'MenuQuestion',
  BaseQuestionSchema.extend({ type: z.literal('menu'), values: z.array(SurveyAnswerSchema) }),
);

export const CheckboxQuestionSchema = schemas.register(
  'CheckboxQuestion',
  BaseQuestionSchema.extend({ type: z.literal('checkbox'), answers: z.array(SurveyAnswerSchema) }),
);

export const GroupQuestionSchema = schemas.register(
  'GroupQuestion',
  BaseQuestionSchema.extend({ type: z.literal('group'), questions: z.array(RadioQuestionSchema) }),
);

export const SurveyQuestionSchema = z.discriminatedUnion('type', [
  NPSQuestionSchema,
  RadioQuestionSchema,
  EssayQuestionSchema,
  GroupQuestionSchema,
  TextboxQuestionSchema,
  MenuQuestionSchema,
  CheckboxQuestionSchema,
  LocationQuestionSchema,
]);

export const DataFieldKeySchema = z.enum(DataFieldKey);

export const SurveyDataFieldSchema = schemas.register(
  'SurveyDataField',
  z.object({
    key: DataFieldKeySchema,
    questionId: z.number().meta({ description: 'The question whose answer is that data' }),
  }),
);

export const SurveyPageSchema = schemas.register(
  'SurveyPage',
  z.object({ id: z.number(), questions: z.array(SurveyQuestionSchema) }),
);

export const SurveySchema = schemas.register(
  'Survey',
  z.object({
    pages: z.array(SurveyPageSchema),
    dataFields: z.array(SurveyDataFieldSchema).meta({
      description: 'The questions that the client answers with context data',
    }),
  }),
);

export const SubmitSurveyAnswerSchema = schemas.register(
  'SubmitSurveyAnswer',
  z.object({
    questionId: z.number(),
    answerId: z.number().optional().meta({ description: 'The id of the chosen answer' }),
    answerValue: z.string().optional().meta({ description: 'The answer as text' }),
    comment: z.string().optional(),
    questionType: SurveyQuestionTypeSchema,
  }),
);

export const SubmitSurveyRequestSchema = schemas.register(
  'SubmitSurveyRequest',
  z.object({ answers: z.array(SubmitSurveyAnswerSchema) }),
);

export const SurveysSchema = schemas.register(
  'Surveys',
  z
    .object({
      orderConfirmation: z.string(),
      associateFeedback: z.string(),
      storeFeedback: z.string(),
      websiteFeedback: z.string(),
    })
    .meta({ description: 'The ids of the predefined surveys, one for each occasion' }),
);

export type SurveyQuestionType = z.infer<typeof SurveyQuestionTypeSchema>;
export type SurveyAnswer = z.infer<typeof SurveyAnswerSchema>;
export type SurveyQuestion = z.infer<typeof SurveyQuestionSchema>;
export type SurveyDataField = z.infer<typeof SurveyDataFieldSchema>;
export type SurveyPage = z.infer<typeof SurveyPageSchema>;
export type Survey = z.infer<typeof SurveySchema>;
export type SubmitSurveyAnswer = z.infer<typeof SubmitSurveyAnswerSchema>;
export type SubmitSurveyRequest = z.infer<typeof SubmitSurveyRequestSchema>;
export type Surveys = z.infer<typeof SurveysSchema>;
