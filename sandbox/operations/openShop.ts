import type { MobileClient } from '@client/AuthStrategy';
import type { FastifyInstance } from 'fastify';
import { firstValueFrom, type Observable } from 'rxjs';
import { core, z } from 'zod';
import environment from '../../environments/sandbox.json';
import { commerceApiUrl } from '../addresses';
import { createSandbox } from '../createSandbox';
import { cardGateway } from '../hosts/cardGateway';
import { commerceApi } from '../hosts/commerceApi';
import { seededPassword } from '../seed/people';
import { testClient } from '../testClient';
import { contract } from './contract';

export type Shop = ReturnType<typeof openShop>;

/** For tests: a sandbox with clients, of which both must keep to the contract. */
export function openShop() {
  const neverCalled = new Set<string>();
  const breaches: string[] = [];
  const given: { operation: string; answer: unknown; known: unknown }[] = [];

  const watch = (service: (host: FastifyInstance) => void) => (host: FastifyInstance) => {
    const nameOf = (method: unknown, url = '') => `${method} ${url.slice(host.prefix.length)}`;
    host.addHook('onRoute', ({ method, url }) => {
      if (method !== 'HEAD') neverCalled.add(nameOf(method, url));
    });
    host.addHook('onSend', async ({ method, routeOptions, query, body }, { statusCode }, payload) => {
      if (statusCode >= 300) return;
      const operation = nameOf(method, routeOptions.url);
      neverCalled.delete(operation);

      const read = (part: string, record: core.$ZodType | undefined, value: unknown) => {
        if (!record) return;
        const { data, error } = core.safeParse(record, value);
        if (error) breaches.push(`${operation}: ${part}\n${z.prettifyError(error)}`);
        return data;
      };
      const { request, response } = contract[operation] ?? {};
      read('query', request?.query, query);
      read('body', request?.body, body);
      const answer = payload ? JSON.parse(String(payload)) : undefined;
      given.push({ operation, answer, known: read('answer', response?.schema, answer) });
    });
    service(host);
  };

  const sandbox = createSandbox({
    services: {
      [commerceApiUrl]: watch(commerceApi),
      [environment.CYBERSOURCE_BASE_URL]: watch(cardGateway),
    },
  });
  let origin = '';
  beforeAll(async () => {
    origin = await sandbox.listen();
  });
  afterEach(() => {
    const exchanged = given.splice(0);
    expect(breaches.splice(0)).toEqual([]);
    // The contract knows every field. Others would be misspelt, or belong to another record.
    for (const { operation, answer, known } of exchanged) {
      expect({ operation, answer }).toEqual({ operation, answer: known });
    }
  });
  afterAll(() => sandbox.close());

  const newGuest = (api?: Parameters<typeof testClient>[1]) => testClient(origin, api);
  return {
    /** A client that logs a guest in when first used. */
    newGuest,
    /** One of the seeded people, such as "vip". */
    async logInAs(name: string) {
      const client = newGuest();
      const credentials = { email: `${name}@example.com`, password: seededPassword };
      await firstValueFrom(client.auth.loginRegisteredUser(credentials));
      return client;
    },
    passTime(ms: number) {
      const { now } = sandbox.world;
      sandbox.world.now = () => now() + ms;
    },
    /** A test for each question: what a new guest gets to hear. */
    answers(questions: [what: string, ask: (guest: MobileClient) => Observable<unknown>, answer: object][]) {
      test.each(questions)('%s', async (_what, ask, answer) => {
        expect(await firstValueFrom(ask(newGuest()))).toMatchObject(answer);
      });
    },
    /** Operations that no test has called with success yet. */
    neverCalled,
  };
}
