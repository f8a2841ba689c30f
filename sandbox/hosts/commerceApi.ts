import { BadCommunicationError, BadRequestError, NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyError, FastifyInstance } from 'fastify';
import { toAppUrl } from '../addresses';
import { configArea } from '../areas/config';
import { ApiError } from './ApiError';

/** The shop's commerce API. Whatever goes wrong in it is answered in its own error form. */
export function commerceApi(api: FastifyInstance) {
  api.setErrorHandler<FastifyError | ApiError>((error, _request, reply) => {
    const refusal = error instanceof ApiError ? error : toApiError(error);
    return reply.code(refusal.status).send(refusal.toJSON());
  });
  api.setNotFoundHandler(({ method, url }) => {
    throw new ApiError(NotFoundError, `The sandbox has no ${method} ${toAppUrl(url)}`);
  });

  configArea(api);
}

function toApiError(error: FastifyError) {
  if (error.statusCode && error.statusCode < 500) return new ApiError(BadRequestError, error.message);
  console.error(error);
  return new ApiError(BadCommunicationError, `The sandbox failed: ${error.message}`);
}
