import { readFileSync } from 'node:fs';
import type { FastifyInstance } from 'fastify';

/** Named sets of flag values. `inUse` lists the active sets; later ones override earlier ones. */
type FlagFile = { inUse: string[] } & Record<string, Record<string, unknown>>;

/**
 * The feature-flag service. It serves the flags of a file, overridden by the world's. The app polls it, so changes to
 * either reach it minutes later.
 */
export const featureFlags = (file: string) => (host: FastifyInstance) => {
  host.get('/msdk/evalx/contexts/:context', ({ world }) => {
    const { inUse, ...sets } = JSON.parse(readFileSync(file, 'utf8')) as FlagFile;
    const values = Object.assign({}, ...inUse.map((name) => sets[name]), world.flags);
    const reason = { kind: 'FALLTHROUGH' };
    return Object.fromEntries(
      Object.entries(values).map(([key, value]) => [key, { version: 1, value, variation: 0, reason }]),
    );
  });

  host.post('/mobile', (_request, reply) => reply.code(202).send());
};
