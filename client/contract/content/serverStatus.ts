import { z } from 'zod';
import { schemas } from '../registry/schemas';

export const ServerStatusResponseSchema = schemas.register(
  'ServerStatusResponse',
  z.object({ status: z.number().meta({ description: "The server's status code", example: 200 }) }),
);

export type ServerStatusResponse = z.infer<typeof ServerStatusResponseSchema>;
