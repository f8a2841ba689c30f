import { readFileSync } from 'node:fs';
import { PassThrough } from 'node:stream';
import type { FastifyInstance } from 'fastify';

/** Named sets of flag values. `inUse` lists the active sets; later ones override earlier ones. */
type FlagFile = { inUse: string[] } & Record<string, Record<string, unknown>>;

const CHECK_EVERY = 200;

/**
 * The feature-flag service. It serves the flags of a file, overridden by the world's. Changes to either reach
 * streaming apps immediately, and all others at their next poll.
 */
export const featureFlags = (file: string) => (host: FastifyInstance) => {
  const read = () => readFileSync(file, 'utf8');
  const evaluate = (text: string, overrides: object) => {
    const { inUse, ...sets } = JSON.parse(text) as FlagFile;
    const values = Object.assign({}, ...inUse.map((name) => sets[name]), overrides);
    const reason = { kind: 'FALLTHROUGH' };
    return Object.fromEntries(
      Object.entries(values).map(([key, value]) => [key, { version: 1, value, variation: 0, reason }]),
    );
  };

  host.get('/msdk/evalx/contexts/:context', ({ world }) => evaluate(read(), world.flags));

  host.get('/meval/:context', (request, reply) => {
    const events = new PassThrough();
    let known = read();
    let overrides = request.world.flags;
    const putAll = () => events.write(`event: put\ndata: ${JSON.stringify(evaluate(known, overrides))}\n\n`);
    // Compares the text instead of watching the file: a watcher is slow to start, and misses changes
    // meanwhile.
    const putChanges = () => {
      try {
        const text = read();
        if (text === known && request.world.flags === overrides) return;
        known = text;
        overrides = request.world.flags;
        putAll();
      } catch (error) {
        console.error(`${file} can't be read: ${error}`);
      }
    };
    putAll();
    const watch = setInterval(putChanges, CHECK_EVERY).unref();
    events.once('close', () => clearInterval(watch));
    return reply.type('text/event-stream').header('cache-control', 'no-cache').send(events);
  });

  for (const path of ['/mobile', '/mobile/events/diagnostic']) {
    host.post(path, (_request, reply) => reply.code(202).send());
  }
};
