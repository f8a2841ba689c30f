import type { FastifyReply, FastifyRequest } from 'fastify';

/**
 * Serves the app from a running development server, so that a journey needs no build and still has a sandbox of its
 * own.
 */
export function servePreview(origin: string) {
  return async (request: FastifyRequest, reply: FastifyReply) => {
    if (request.method !== 'GET') return reply.code(404).send();
    const response = await fetch(origin + request.url, {
      headers: { accept: request.headers.accept ?? '*/*' },
    });
    const body = Buffer.from(await response.arrayBuffer());
    if (response.status >= 500) console.error(`The preview does not build: ${body.toString().slice(0, 800)}`);
    return reply
      .code(response.status)
      .type(response.headers.get('content-type') ?? 'application/octet-stream')
      .send(body);
  };
}
