import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { lastValueFrom, type Observable } from 'rxjs';
import { UserType } from '../../contract/customer/userEnums';
import type { HttpConfig } from '../../contract/registry/http';
import { CartWatcherService } from '../identity/CartWatcherService';
import { InMemoryPricingStateStorage } from '../identity/InMemoryPricingStateStorage';
import { createPricingToken } from '../identity/identityFixture';
import { JwtMobileAuthentication } from '../identity/JwtMobileAuthentication';
import { TemporaryUserStateRepository } from '../identity/TemporaryUserStateRepository';
import { NoopLogger } from '../logger/NoopLogger';
import { NoopPerformanceTracker } from '../logger/NoopPerformanceTracker';
import { Api } from './Api';
import { NetworkStateService } from './NetworkStateService';
import { NoopNetworkStateSource } from './NoopNetworkStateSource';
import { scriptedTransport } from './scriptedTransport';

// What the layers above the HTTP client add to a request, and whether they keep anything of it. The network is left out,
// as it would drown the difference; building the request and reading the answer's JSON count.

const product = {
  productId: '7040402-P',
  productName: 'Brake pad set',
  price: { regularPrice: 49.99, salePrice: 44.99, coreCharge: 0 },
  attributes: Array.from({ length: 10 }, (_, index) => ({ name: `Attribute ${index}`, value: 'Ceramic' })),
};
const answers: Record<string, string> = {
  '/serverStatus': JSON.stringify({ status: 200 }),
  '/search': JSON.stringify({ products: Array(24).fill(product) }),
};
const factory = scriptedTransport(({ url }) =>
  answers[url] ? { data: answers[url] } : { status: 404, data: { name: 'NotFoundError' } },
);

function createApi(isLogging: boolean) {
  const networkState = new NetworkStateService(new NoopNetworkStateSource());
  const api = new Api({ apiBase: 'https://api' }, {}, networkState, factory, new NoopLogger());
  api.setRequestLogging(isLogging);
  return api;
}

const client = factory({ baseURL: 'https://api/v33', headers: {} });
const quietApi = createApi(false);
const loggingApi = createApi(true);

/** A strategy with a user who is logged in and whose prices are known. */
function createMobileAuthentication() {
  const repository = new TemporaryUserStateRepository();
  repository.writeIdentityTokens({ token: 'token' }).subscribe();
  repository.writeUserProfile({ userId: 'ann', type: UserType.REGISTERED }).subscribe();
  const pricingStateStorage = new InMemoryPricingStateStorage();
  void pricingStateStorage.set(createPricingToken('ann'));
  return new JwtMobileAuthentication(
    quietApi,
    repository,
    pricingStateStorage,
    () => {
      throw new Error('Nobody logs in by code here');
    },
    new NoopLogger(),
    new NoopPerformanceTracker(),
    new CartWatcherService(),
  );
}
const mobileAuthentication = createMobileAuthentication();

/** What is compared; whoever stands above the pipeline joins with a line of its own. */
const layers: Record<string, (request: HttpConfig) => Observable<unknown>> = {
  'HTTP client alone': (request) => client.request({ ...request, expectJson: true }),
  'Api, logging off': (request) => quietApi.requestSafe$(request),
  'Api, logging on': (request) => loggingApi.requestSafe$(request),
  'JwtMobileAuthentication, logging off': (request) =>
    mobileAuthentication.request$(request, { authentication: 'required' }),
};

/** Microseconds of one request, the median of many rounds; the layers take turns, so that none has a better moment. */
async function measure(url: string): Promise<Record<string, number>> {
  const rounds = Object.entries(layers).map(([name, send]) => ({ name, send, times: [] as number[] }));
  for (let round = 0; round < 60; round++) {
    for (const { send, times } of rounds) {
      const start = performance.now();
      for (let count = 0; count < 50; count++) await lastValueFrom(send({ method: 'GET', url }));
      times.push(((performance.now() - start) * 1000) / 50);
    }
  }
  return Object.fromEntries(
    rounds.map(({ name, times }) => [name, times.sort((a, b) => a - b)[times.length >> 1] ?? Number.NaN]),
  );
}

setFlagsFromString('--expose-gc');
const collectGarbage: () => void = runInNewContext('gc');

/** Kilobytes that remain of 20,000 requests, of which a tenth is refused or given up. */
async function measureGrowth(send: (request: HttpConfig) => Observable<unknown>): Promise<number> {
  const run = async (requests: number) => {
    for (let count = 0; count < requests; count++) {
      const call = send({ method: 'GET', url: count % 20 === 0 ? '/gone' : '/serverStatus' });
      if (count % 20 === 10) call.subscribe().unsubscribe();
      else await lastValueFrom(call).catch(() => {});
    }
    await new Promise(setImmediate);
    collectGarbage();
    return process.memoryUsage().heapUsed / 1024;
  };
  const before = await run(20_000);
  return (await run(20_000)) - before;
}

async function main() {
  const small = await measure('/serverStatus');
  const large = await measure('/search');
  const table: Record<string, object> = {};
  for (const [name, send] of Object.entries(layers)) {
    const growth = await measureGrowth(send);
    // The engine's own caches move by some 100 KB; whatever stays behind of each request or failure takes far more.
    if (growth > 500) process.exitCode = 1;
    table[name] = {
      'small answer (µs)': Math.round(small[name] ?? Number.NaN),
      '24 products (µs)': Math.round(large[name] ?? Number.NaN),
      'kept of 20,000 requests (KB)': Math.round(growth),
    };
  }
  // biome-ignore lint/suspicious/noConsole: this is what a benchmark is for.
  console.table(table);
}

void main();
