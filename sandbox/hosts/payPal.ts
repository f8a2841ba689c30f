import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FastifyInstance } from 'fastify';

/** PayPal's script, which the app's pages load. */
export function payPal(host: FastifyInstance) {
  host.get('/sdk/js', (_request, reply) =>
    reply.type('text/javascript').send(readFileSync(join(__dirname, 'payPalSdk.browser.js'))),
  );
}
