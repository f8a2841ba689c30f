/*
 * Builds a client whose API and payment addresses both begin with the given origin. Fields in
 * `api` are spread last, so they can replace even `apiBase`. The default `user` is created anew on
 * each call; pass the same repository to two calls to let both clients share one identity.
 */
import { PrimaryHttpClient } from '@client/core/http/PrimaryHttpClient';
import { InMemoryPricingStateStorage } from '@client/core/identity/InMemoryPricingStateStorage';
import { TemporaryUserStateRepository } from '@client/core/identity/TemporaryUserStateRepository';
import { AuthStrategy, Client, type ClientOptions } from '@client/index';
import environment from '../environments/sandbox.json';
import { toSandboxPath, websiteUrl } from './addresses';

/** For tests: a client with its own guest, connected to the sandbox at this origin. */
export const testClient = (
  origin: string,
  api: Partial<ClientOptions<never>['api']> = {},
  user = new TemporaryUserStateRepository(),
) =>
  new Client({
    api: { apiBase: origin + toSandboxPath(websiteUrl + environment.RIRI_URL_SUFFIX), ...api },
    clientFactory: (settings) => new PrimaryHttpClient(settings),
    authStrategy: AuthStrategy.JWTMobile(user, new InMemoryPricingStateStorage()),
    paymentService: { baseUrl: origin + toSandboxPath(environment.CYBERSOURCE_BASE_URL) },
  });
