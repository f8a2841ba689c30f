import { IdentityServer } from '@client/core/identity/identityFixture';
import { firstValueFrom, type Observable, of } from 'rxjs';
import { APIClient, replaceTransport } from '../api/APIClient';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { createAppStateStore } from '../store/createAppStateStore';
import type { AppThunk } from '../store/RootState';
import { StateStoreHolder } from '../store/StateStoreHolder';

/** For tests: an app that has just started with guest-1, and a server that gives the answers it is told. */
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

    /** `answer({ 'GET /user/vehicles': { vehicles: [] } })`, each for the next such request. */
    answer(answers: Record<string, unknown>) {
      for (const [operation, data] of Object.entries(answers)) server.answerNext(operation, { data });
    },

    run: <Result>(thunk: AppThunk<Observable<Result>>): Promise<Result> =>
      firstValueFrom(store.dispatch(thunk)),

    /** What was asked of the server since the start, prices aside. */
    sent: () =>
      server.requests
        .map(({ method, url }) => `${method.toUpperCase()} ${url}`)
        .filter((operation) => operation !== 'POST /user/pricingState'),
  };
}
