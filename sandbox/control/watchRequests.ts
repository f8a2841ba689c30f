import { Readable } from 'node:stream';
import { setImmediate as nextTurn, setTimeout as wait } from 'node:timers/promises';
import { TooManyRequestsError } from '@client/contract/errors/typedErrors';
import type { FastifyInstance } from 'fastify';
import { toAppUrl } from '../addresses';
import { ApiError } from '../hosts/ApiError';
import type { SandboxState } from './createState';
import type { JournalEntry } from './JournalEntry';
import { takeAction } from './rules';

const journalLength = 1000;

declare module 'fastify' {
  interface FastifyRequest {
    journalEntry: JournalEntry;
  }
}

/** Records requests to these hosts in the journal, and applies the rules before the operation runs. */
export function watchRequests(hosts: FastifyInstance, state: SandboxState) {
  hosts.decorateRequest('journalEntry');

  hosts.addHook('onRequest', async (request, reply) => {
    const { method, url, headers } = request;
    const entry: JournalEntry = { time: new Date().toISOString(), method, url: toAppUrl(url), headers };
    request.journalEntry = entry;
    state.journal.push(entry);
    if (state.journal.length > journalLength) state.journal.shift();
    reply.raw.once('close', () => {
      if (!reply.raw.writableFinished && entry.status !== 'cut') entry.status = 'aborted';
    });
  });

  hosts.addHook('preHandler', async (request, reply) => {
    const { journalEntry, body } = request;
    journalEntry.body = Buffer.isBuffer(body) ? body.toString() : body;

    const action = takeAction(state.rules, journalEntry);
    switch (action?.type) {
      case 'fail':
        return reply
          .code(action.status)
          .headers(action.headers ?? {})
          .send(action.body);
      case 'tooMany':
        if (action.retryAfter !== undefined) reply.header('retry-after', action.retryAfter);
        return reply.code(429).send(new ApiError(TooManyRequestsError, 'Too many requests').toJSON());
      case 'delay':
        // A delayed response must not keep a closed sandbox alive.
        return wait(action.ms, undefined, { ref: false, signal: state.delays.signal }).catch(() => {});
      case 'cut':
        journalEntry.status = 'cut';
        if (action.midBody) return;
        // If a reused connection breaks before the response starts, a browser silently retries and the page
        // never notices the cut. So a browser gets the start of a response.
        if (request.headers['sec-fetch-site']) return reply.send('  ');
        reply.hijack();
        // Destroying the request would leave the connection open once its body has been read.
        request.raw.socket.destroy();
    }
  });

  hosts.addHook('onSend', async ({ journalEntry }, reply, payload) => {
    if (journalEntry.status === 'cut') return Readable.from(firstHalf(payload));
    journalEntry.status ??= reply.statusCode;
    return payload;
  });
}

/** Throws halfway through a response, which makes the server cut the connection. */
async function* firstHalf(payload: unknown) {
  for await (const chunk of Readable.from((payload ?? '') as Iterable<unknown>)) {
    yield Buffer.from(chunk).subarray(0, chunk.length / 2);
    await nextTurn(); // or the first half would never be sent
    throw new Error('Cut off by a rule');
  }
}
