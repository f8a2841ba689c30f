import { z } from 'zod';
import { schemas } from '../registry/schemas';

export const InternalLinkSchema = schemas.register(
  'InternalLink',
  z
    .object({
      title: z.string(),
      links: z.array(
        z.object({
          link: z.string().meta({ description: 'The full URL of a page of the web shop' }),
          subtitle: z.string(),
        }),
      ),
    })
    .meta({ description: 'A titled group of links' }),
);

export const InternalLinksResponseSchema = schemas.register(
  'InternalLinksResponse',
  z.object({
    internalLinks: z.array(InternalLinkSchema).meta({
      description: 'The groups for the page, sorted by priority',
    }),
  }),
);

export type InternalLink = z.infer<typeof InternalLinkSchema>;
export type InternalLinksResponse = z.infer<typeof InternalLinksResponseSchema>;
