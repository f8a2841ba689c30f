import {
  BadCommunicationError,
  BadRequestError,
  LogServiceUnavailableError,
  ServiceUnavailableError,
} from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { getSchemaParamName } from '../registry/getSchemaParamName';
import { clientHeader } from '../registry/headers';
import { LogRequestSchema, LogResponseSchema } from './log';

export const postLogRoute = defineRoute({
  request: { body: LogRequestSchema, headers: { [getSchemaParamName(clientHeader)]: clientHeader } },
  response: { schema: LogResponseSchema, description: 'The request id' },
  errors: [BadRequestError, BadCommunicationError, LogServiceUnavailableError, ServiceUnavailableError],
  openapi: { summary: 'Logs data', description: 'Logs data', tags: ['Log'] },
});
