import { IdentityServer } from '@client/core/identity/identityFixture';
import { firstValueFrom, type Observable, of } from 'rxjs';
import { APIClient, replaceTransport } from '../api/APIClient';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { createAppStateStore } from '../store/createAppStateStore';
import type { AppThunk } from '../store/RootState';
import { StateStoreHolder } from '../store/StateStoreHolder';

/** For tests: a freshly started app with guest-1, and a server with scripted responses. */
export async function startApp() {
  const server = new IdentityServer();
  server.travelTime = () => 0;
  replaceTransport(server.transport);
  const store = createAppStateStore();
  StateStoreHolder.setGlobalStore(store);

  await firstValueFrom(UserStateRepositoryImpl.clear());
  await firstValueFrom(APIClient.auth.initIdentity(() => of(undefined)));
  server.requests.length = 0;

  return {
    server,
    ...store,

    /**
     * Queues a response for the next matching request: `respond({ 'GET /user/vehicles': { vehicles: [] } })`.
     */
    respond(responses: Record<string, unknown>) {
      for (const [operation, data] of Object.entries(responses)) server.respondNext(operation, { data });
    },

    run: <Result>(thunk: AppThunk<Observable<Result>>): Promise<Result> =>
      firstValueFrom(store.dispatch(thunk)),

    /** The requests sent since the start, except those for prices. */
    sent: () =>
      server.requests
        .map(({ method, url }) => `${method.toUpperCase()} ${url}`)
        .filter((operation) => operation !== 'POST /user/pricingState'),
  };
}
