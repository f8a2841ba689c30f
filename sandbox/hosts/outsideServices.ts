import type { FastifyInstance } from 'fastify';
import { commerceApiUrl } from '../addresses';
import { commerceApi } from './commerceApi';

/** What the sandbox plays: by the address where the app looks for a service, the function that adds its routes. */
export const outsideServices: Record<string, (host: FastifyInstance) => void> = {
  [commerceApiUrl]: commerceApi,
};
