import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import { toAppUrl } from '../addresses';
import { drawPicture } from '../pictures/drawPicture';
import { missingPage, type Values, websitePages } from './websitePages';

/** The one film of the sandbox, an HLS stream, which plays for every video. */
const filmTypes = new Map([
  ['film.m3u8', 'application/vnd.apple.mpegurl'],
  ['init.mp4', 'video/mp4'],
  ['film.m4s', 'video/mp4'],
]);

/** The retailer's website: the pages that the app shows or links to, and all pictures and videos. */
export function website(host: FastifyInstance) {
  for (const [address, write] of Object.entries(websitePages)) {
    host.get<{ Params: Values; Querystring: Values }>(address, ({ params, query }, reply) => {
      const html = write({ ...query, ...params });
      return html ? reply.type('text/html').send(html) : reply.callNotFound();
    });
  }

  host.get<{ Params: { file: string } }>('/videos/:file', ({ params: { file } }, reply) => {
    const name = file.endsWith('.m3u8') ? 'film.m3u8' : file;
    const type = filmTypes.get(name);
    return type
      ? reply.type(type).send(readFileSync(join(__dirname, '../film', name)))
      : reply.callNotFound();
  });

  host.setNotFoundHandler(({ method, url }, reply) => {
    const path = decodeURI(new URL(toAppUrl(url)).pathname);
    return method === 'GET' && /\.(svg|png|jpe?g|webp|gif)$/i.test(path)
      ? reply.type('image/svg+xml').header('cache-control', 'max-age=3600').send(drawPicture(path))
      : reply.code(404).type('text/html').send(missingPage());
  });
}
