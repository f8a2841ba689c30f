import { z } from 'zod';
import { schemas } from './schemas';

export const PagingSchema = schemas.register(
  'Paging',
  z.object({
    totalResults: z.number().meta({
      description:
        'The total number of results (e.g. product reviews or questions) for\n            the given product',
    }),
    totalPages: z.number().meta({ description: 'The number of pages of product results' }),
    pageSize: z.number().meta({
      description: 'The number of fetched product results per request. No more than 25.',
    }),
    currentPage: z.number().meta({ description: 'The 1-based index of the current product result page.' }),
  }),
);

export type Paging = z.infer<typeof PagingSchema>;
