import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import { toAppUrl } from '../addresses';
import { drawPicture } from '../pictures/drawPicture';
import { toPng } from '../pictures/toPng';
import { missingPage, type Values, websitePages } from './websitePages';

/** The content types of the sandbox's only video, an HLS stream. */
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

  host.setNotFoundHandler(async ({ method, url }, reply) => {
    const path = decodeURI(new URL(toAppUrl(url)).pathname);
    if (method !== 'GET' || !/\.(svg|png|jpe?g|webp|gif)$/i.test(path)) {
      return reply.code(404).type('text/html').send(missingPage());
    }
    const svg = drawPicture(path);
    reply.header('cache-control', 'max-age=3600');
    // Product pictures are bitmaps, like a real shop's: a browser lays out an SVG on the thread that scrolls the list.
    return path.startsWith('/sandbox-images/products/')
      ? reply.type('image/png').send(await toPng(svg, path.includes('-thumbnail') ? 320 : 800))
      : reply.type('image/svg+xml').send(svg);
  });
}
