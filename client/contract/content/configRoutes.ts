/*
 * Declares two read routes, one for the API's configuration and one for a client's source URL.
 */
import { BadCommunicationError, NotFoundError, ValidationError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { ClientIdParamSchema, ConfigResponseSchema, SourceUrlSchema } from './config';

/**
 * Takes no input, hence no ValidationError in its list.
 */
export const getConfigRoute = defineRoute({
  response: { schema: ConfigResponseSchema, description: 'The configuration of the API' },
  errors: [BadCommunicationError],
  openapi: { summary: 'Get the config for API', tags: ['Config'] },
});

/**
 * Unlike the route above it depends on a client id, which brings in the validation and not-found
 * errors.
 */
export const getClientSourceUrlRoute = defineRoute({
  request: { params: ClientIdParamSchema },
  response: { schema: SourceUrlSchema, description: 'The source URL for the client' },
  errors: [ValidationError, NotFoundError, BadCommunicationError],
  openapi: { summary: 'Get the source url for a given client', tags: ['Config'] },
});
