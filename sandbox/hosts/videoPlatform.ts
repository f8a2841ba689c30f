/*
 * Answers every embed address with one fixed page that fills the window with a video element.
 */
import type { FastifyInstance } from 'fastify';
import { websiteUrl } from '../addresses';

/**
 * With preload off, the poster shows until playback starts. Both it and the stream come from the
 * website's host.
 */
const player = `<!doctype html>
<html lang="en">
  <title>Video</title>
  <meta name="viewport" content="width=device-width">
  <body style="margin: 0; background: #000; overflow: hidden">
    <video controls playsinline preload="none" style="width: 100vw; height: 100vh"
      poster="${websiteUrl}/sandbox-images/scenes/tools.svg" src="${websiteUrl}/videos/film.m3u8"></video>
  </body>
</html>`;

/** The embedded YouTube player. Every id plays the sandbox's only video. */
export function videoPlatform(host: FastifyInstance) {
  host.get('/embed/:id', (_request, reply) => reply.type('text/html').send(player));
}
