import { z } from 'zod';
import { BadCommunicationError, NotFoundError, ValidationError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { VoidSchema } from '../registry/emptySchemas';
import { SubmitSurveyRequestSchema, SurveySchema, SurveysSchema } from './survey';

const surveyParams = z.object({ id: z.string().meta({ description: 'The id of the survey' }) });

export const getSurveysRoute = defineRoute({
  response: { schema: SurveysSchema, description: 'The ids of all predefined surveys' },
  errors: [BadCommunicationError],
  openapi: { summary: 'Retrieve all survey ids', tags: ['Survey'] },
});

export const getSurveyByIdRoute = defineRoute({
  request: { params: surveyParams },
  response: { schema: SurveySchema, description: 'What a client needs to show the survey' },
  errors: [NotFoundError, BadCommunicationError],
  openapi: { summary: 'Retrieves a survey by id', tags: ['Survey'] },
});

export const submitSurveyRoute = defineRoute({
  request: { params: surveyParams, body: SubmitSurveyRequestSchema },
  response: { schema: VoidSchema, description: 'The survey was submitted' },
  errors: [ValidationError, NotFoundError, BadCommunicationError],
  openapi: { summary: 'Submits a survey', tags: ['Survey'] },
});
