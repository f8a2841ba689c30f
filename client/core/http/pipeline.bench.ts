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

// Measures the time that the layers above the HTTP client add to a request, and whether they leak memory. The
// network is left out, as it would drown the difference; building the request and parsing the response count.

const product = {
  productId: '7040402-P',
  productName: 'Brake pad set',
  price: { regularPrice: 49.99, salePrice: 44.99, coreCharge: 0 },
  attributes: Array.from({ length: 10 }, (_, index) => ({ name: `Attribute ${index}`, value: 'Ceramic' })),
};
const responses: Record<string, string> = {
  '/serverStatus': JSON.stringify({ status: 200 }),
  '/search': JSON.stringify({ products: Array(24).fill(product) }),
};
const factory = scriptedTransport(({ url }) =>
  responses[url] ? { data: responses[url] } : { status: 404, data: { name: 'NotFoundError' } },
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

/** Creates a strategy with a logged-in user and a known pricing state. */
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

/** The layers to compare. Add a line for each new layer above the pipeline. */
const layers: Record<string, (request: HttpConfig) => Observable<unknown>> = {
  'HTTP client alone': (request) => client.request({ ...request, expectJson: true }),
  'Api, logging off': (request) => quietApi.requestSafe$(request),
  'Api, logging on': (request) => loggingApi.requestSafe$(request),
  'JwtMobileAuthentication, logging off': (request) =>
    mobileAuthentication.request$(request, { authentication: 'required' }),
};

/**
 * Returns the median microseconds per request. The layers take turns, so that machine load affects all alike.
 */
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

/** Returns the kilobytes retained after 20,000 requests, a tenth of which fail or are cancelled. */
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
    // The engine's own caches vary by about 100 KB; a leak per request or error would take far more.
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
