import type { FastifyInstance } from 'fastify';
import { escapeHtml } from '../escapeHtml';
import { page } from './page';

/** A site that the app only links to: every address has a page, named after its last part. */
export const plainSite = (name: string, text: string) => (host: FastifyInstance) => {
  host.get('/*', ({ url }, reply) => {
    const lastPart = decodeURIComponent(/([^/]*)\/?$/.exec(url.replace(/\?.*/, ''))?.[1] ?? '');
    const title = lastPart.replaceAll('-', ' ') || name;
    const content = `<header class="site-header"><b>${name}</b></header><main><h1>${escapeHtml(title)}</h1><p>${text}</p></main>`;
    return reply.type('text/html').send(page({ title, content }));
  });
};
