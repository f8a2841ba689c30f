/*
 * Registers the routes that change or read one shared `SandboxState`. Input is parsed with Zod
 * before it touches the state, and the error handler turns a failed parse into a 400 with readable
 * text.
 */
import type { FastifyError, FastifyInstance } from 'fastify';
import { z } from 'zod';
import { createState, type SandboxState } from './createState';
import { matchesPath } from './matchesPath';
import { PathPatternSchema, RuleSchema } from './rules';

const JournalQuerySchema = z.strictObject({ path: PathPatternSchema.default('*') });

/** Lets tests and people decide how the outside services behave, and read what the app sent to them. */
export function controlRoutes(control: FastifyInstance, state: SandboxState) {
  control.setErrorHandler<FastifyError>((error, _request, reply) => {
    if (error instanceof z.ZodError) return reply.code(400).send(z.prettifyError(error));
    return reply.code(error.statusCode ?? 500).send(error.message);
  });
  control.setNotFoundHandler(({ method, url }, reply) =>
    reply.code(404).send(`There is no control ${method} ${url}`),
  );

  control.post('/reset', (_request, reply) => {
    // Copies the fresh state into the existing object, because other code holds a reference to
    // that same object.
    Object.assign(state, createState());
    return reply.code(204).send();
  });

  control.post('/rules', ({ body }, reply) => {
    // Parsing also fills in defaults, such as one for `times`. The rule goes to the end, so older
    // matching rules are used up first.
    state.rules.push(RuleSchema.parse(body));
    return reply.code(204).send();
  });
  control.delete('/rules', (_request, reply) => {
    state.rules = [];
    // Ends the current waits, then installs a new controller, since an aborted signal would also
    // cut later delays short.
    state.delays.abort();
    state.delays = new AbortController();
    return reply.code(204).send();
  });

  control.patch('/flags', ({ body }, reply) => {
    state.world.flags = { ...state.world.flags, ...z.record(z.string(), z.json()).parse(body) };
    return reply.code(204).send();
  });

  control.get('/journal', ({ query }) => {
    const { path } = JournalQuerySchema.parse(query);
    return state.journal.filter(({ url }) => matchesPath(path, url));
  });
  control.delete('/journal', (_request, reply) => {
    state.journal = [];
    return reply.code(204).send();
  });
}
