import type { MobileClient } from '@client/JWTMobile';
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

/** For tests: a sandbox and its clients, with both sides checked against the contract. */
export function openShop() {
  const neverCalled = new Set<string>();
  const breaches: string[] = [];
  const responses: { operation: string; result: unknown; known: unknown }[] = [];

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
      const result = payload ? JSON.parse(String(payload)) : undefined;
      responses.push({ operation, result, known: read('response', response?.schema, result) });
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
    const exchanged = responses.splice(0);
    expect(breaches.splice(0)).toEqual([]);
    // A field that the contract lacks is misspelt, or belongs to another schema.
    for (const { operation, result, known } of exchanged) {
      expect({ operation, result }).toEqual({ operation, result: known });
    }
  });
  afterAll(() => sandbox.close());

  const newGuest = (api?: Parameters<typeof testClient>[1]) => testClient(origin, api);
  return {
    /** A client that logs a guest in when first used. */
    newGuest,
    /** Logs in as a seeded user, such as "vip". */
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
    /** Defines one test per row: a call by a new guest, and its expected result. */
    testCalls(cases: [what: string, call: (guest: MobileClient) => Observable<unknown>, result: object][]) {
      test.each(cases)('%s', async (_what, call, result) => {
        expect(await firstValueFrom(call(newGuest()))).toMatchObject(result);
      });
    },
    /** Operations that no test has called successfully yet. */
    neverCalled,
  };
}
