import { z } from 'zod';
import { schemas } from '../registry/schemas';

export const ESpotSchema = schemas.register(
  'ESpot',
  z.object({
    source: z.string().meta({ description: 'The base URL of the web site the e-spot comes from' }),
    content: z.string().meta({ description: 'Text whose form depends on the slot; JSON stays text' }),
  }),
);

export type ESpot = z.infer<typeof ESpotSchema>;
