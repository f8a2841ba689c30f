import { readFileSync, unwatchFile, watchFile } from 'node:fs';
import { PassThrough } from 'node:stream';
import type { FastifyInstance } from 'fastify';

/** The sets of flag values in use, the later ones over the earlier, and the sets by name. */
type FlagFile = { inUse: string[] } & Record<string, Record<string, unknown>>;

/**
 * The feature-flag service. Its flags stand in a file, whose changes reach the apps that listen to the stream at once,
 * and all others when they ask again.
 */
export const featureFlags = (file: string) => (host: FastifyInstance) => {
  const evaluate = () => {
    const { inUse, ...sets } = JSON.parse(readFileSync(file, 'utf8')) as FlagFile;
    const values = Object.assign({}, ...inUse.map((name) => sets[name]));
    const reason = { kind: 'FALLTHROUGH' };
    return Object.fromEntries(
      Object.entries(values).map(([key, value]) => [key, { version: 1, value, variation: 0, reason }]),
    );
  };

  host.get('/msdk/evalx/contexts/:context', evaluate);

  host.get('/meval/:context', (_request, reply) => {
    const events = new PassThrough();
    const putAll = () => events.write(`event: put\ndata: ${JSON.stringify(evaluate())}\n\n`);
    const putChanges = () => {
      try {
        putAll();
      } catch (error) {
        console.error(`${file} can't be read: ${error}`);
      }
    };
    putAll();
    watchFile(file, { interval: 200, persistent: false }, putChanges);
    events.once('close', () => unwatchFile(file, putChanges));
    return reply.type('text/event-stream').header('cache-control', 'no-cache').send(events);
  });

  for (const path of ['/mobile', '/mobile/events/diagnostic']) {
    host.post(path, (_request, reply) => reply.code(202).send());
  }
};
