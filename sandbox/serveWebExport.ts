import { readFile } from 'node:fs/promises';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import type { FastifyReply, FastifyRequest } from 'fastify';

const contentTypes: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.otf': 'font/otf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};
const isText = /text|json|svg/;

/** Zipping takes long, and every journey's sandbox is asked for the same scripts. */
const zippedScripts = new Map<string, Promise<Buffer>>();

/** Serves a file of a finished browser export or, so that deep links work, its start page. */
export function serveWebExport(root: string) {
  // Normalising it as an absolute path stops a request from escaping the root.
  const read = (path: string) => readFile(join(root, normalize(`/${path}`))).catch(() => undefined);

  return async (request: FastifyRequest, reply: FastifyReply) => {
    const path = decodeURIComponent(request.url.replace(/[?#].*/, ''));
    const isHashed = path.startsWith('/_expo/static/');
    const file = await read(path);
    const content = file ?? (isHashed ? undefined : await read('index.html'));
    if (!content || request.method !== 'GET') return reply.code(404).send(`${root} has no ${path}`);

    const type = contentTypes[file ? extname(path) : '.html'] ?? 'application/octet-stream';
    reply.type(type).header('cache-control', isHashed ? 'max-age=31536000, immutable' : 'no-cache');
    if (!isText.test(type) || !request.headers['accept-encoding']?.includes('gzip'))
      return reply.send(content);
    const zipped = zippedScripts.get(root + path) ?? promisify(gzip)(content);
    if (isHashed) zippedScripts.set(root + path, zipped);
    return reply.headers({ 'content-encoding': 'gzip', vary: 'accept-encoding' }).send(await zipped);
  };
}
