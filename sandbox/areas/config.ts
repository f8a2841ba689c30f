/*
 * Serves fixed answers about the shop's status, version and website, and accepts log entries. Only
 * the log route validates its input here, headers first and then the body, before it answers with
 * a new request id.
 */
import { randomUUID } from 'node:crypto';
import type { ConfigResponse, SourceUrl } from '@client/contract/content/config';
import { LogRequestSchema, type LogResponse } from '@client/contract/content/log';
import { postLogRoute } from '@client/contract/content/logRoutes';
import type { ServerStatusResponse } from '@client/contract/content/serverStatus';
import { NotFoundError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { z } from 'zod';
import { websiteUrl } from '../addresses';
import { ApiError } from '../hosts/ApiError';
import { readInput } from '../hosts/readInput';

/**
 * The route lists its headers as separate fields, so they are wrapped in an object schema. Such a
 * schema ignores unknown keys, which lets ordinary headers like content-type pass.
 */
const LogHeadersSchema = z.object(postLogRoute.request.headers);

/** Routes for the API's configuration, status and log. */
export function configArea(api: FastifyInstance) {
  api.get('/serverStatus', (): ServerStatusResponse => ({ status: 200 }));

  api.get('/config', (): ConfigResponse => ({ version: '33.0.0', build: 'sandbox' }));

  api.get<{ Params: { clientId: string } }>('/config/:clientId/sourceUrl', ({ params }): SourceUrl => {
    // One client is known; other ids get an error instead of a default address.
    if (params.clientId !== 'native_app') {
      throw new ApiError(NotFoundError, `The shop knows no client ${params.clientId}.`);
    }
    return { source: websiteUrl };
  });

  // The journal keeps what the app logs.
  api.post('/log', ({ headers, body }): LogResponse => {
    // Both results are dropped, as the calls serve to refuse bad input.
    readInput(LogHeadersSchema, headers, 'headers');
    readInput(LogRequestSchema, body, 'body');
    return { requestId: randomUUID() };
  });
}
