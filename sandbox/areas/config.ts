import type { ServerStatusResponse } from '@client/contract/content/serverStatus';
import { ServiceUnavailableError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { ApiError } from '../hosts/ApiError';

/** Configuration, status and log of the API itself. */
export function configArea(api: FastifyInstance) {
  api.get('/serverStatus', ({ world }): ServerStatusResponse => {
    if (!world.isHealthy) throw new ApiError(ServiceUnavailableError, 'The shop is closed for maintenance.');
    return { status: 200 };
  });
}
