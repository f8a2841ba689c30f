import { ForbiddenError, ServiceUnavailableError } from '../errors/typedErrors';
import { defineRoute } from '../registry/defineRoute';
import { ServerStatusResponseSchema } from './serverStatus';

export const getServerStatusRoute = defineRoute({
  response: { schema: ServerStatusResponseSchema, description: 'The status of the server' },
  errors: [ServiceUnavailableError, ForbiddenError],
  openapi: {
    summary: 'Returns the server status of RIRI',
    description: 'Checks the main functions of the API.',
    tags: ['ServerStatus'],
  },
});
