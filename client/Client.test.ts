import { firstValueFrom } from 'rxjs';
import { AuthStrategy } from './AuthStrategy';
import { Client, type ClientOptions } from './Client';
import type { ApiOptions } from './core/http/Api';
import { NoopNetworkStateSource } from './core/http/NoopNetworkStateSource';
import { type ScriptedRequest, scriptedTransport } from './core/http/scriptedTransport';
import { InMemoryPricingStateStorage } from './core/identity/InMemoryPricingStateStorage';
import type { JwtMobileAuthentication } from './core/identity/JwtMobileAuthentication';
import { TemporaryUserStateRepository } from './core/identity/TemporaryUserStateRepository';
import { LoggerService } from './core/logger/LoggerService';
import { NoopLogger } from './core/logger/NoopLogger';
import type { MobileClient } from './JWTMobile';

type Options = ClientOptions<JwtMobileAuthentication<MobileClient>>;

const pricingState = btoa(JSON.stringify({ stateId: '1', userId: '7', expiresAt: Date.now() }));
const identityResponses: Record<string, unknown> = {
  '/auth': { token: 'token', userId: '7', personalizationId: 'p' },
  '/user/pricingState': { status: 'created', token: `header.${pricingState}.signature` },
};

/** Creates a client whose server responds to everything, and records its requests. */
function createClient(options: Partial<Options> = {}, respond: (url: string) => unknown = () => ({})) {
  const requests: ScriptedRequest[] = [];
  const client = new Client({
    api: { apiBase: 'https://shop.example/api' },
    clientFactory: scriptedTransport((request) => {
      requests.push(request);
      return { data: identityResponses[request.url] ?? respond(request.url) };
    }),
    authStrategy: AuthStrategy.JWTMobile(
      new TemporaryUserStateRepository(),
      new InMemoryPricingStateStorage(),
    ),
    paymentService: { baseUrl: 'https://cards.example' },
    ...options,
  });
  const sent = (url: string) => requests.filter((request) => request.url === url);
  return { client, sent };
}

describe('the logger', () => {
  const api: ApiOptions = { apiBase: 'https://shop.example/api', useLogger: true, userAgent: 'agent/1' };

  it('sends its log to the API when enabled, with the device details', async () => {
    const { client, sent } = createClient({ api });
    const logger = client.api.logger as LoggerService;
    expect(logger).toBeInstanceOf(LoggerService);
    logger.info('started');
    await firstValueFrom(logger.flush());
    logger.unsubscribe();
    expect(sent('/log')).toMatchObject([
      { data: { common: { appIdentifier: 'agent/1' }, logs: [{ message: 'started' }] } },
    ]);
  });

  it('is the given one, even with the API logger enabled, and none without either', () => {
    const logger = new NoopLogger();
    expect(createClient({ api, logger }).client.api.logger).toBe(logger);
    expect(createClient().client.api.logger).toBeInstanceOf(NoopLogger);
  });
});

it('requests configuration and status without an identity', async () => {
  const { client, sent } = createClient();
  await firstValueFrom(client.serverStatus.getServerStatus());
  await firstValueFrom(client.config.getApiConfig());
  expect(sent('/auth')).toEqual([]);
  expect([...sent('/serverStatus'), ...sent('/config')].map(({ headers }) => headers.Authorization)).toEqual([
    undefined,
    undefined,
  ]);
});

it('shares the requests that are switched on, and only those', async () => {
  const { client, sent } = createClient({
    shareRequests: { velmora: { getProfile: true } },
  });
  const { velmora } = client;
  await Promise.all(
    [velmora.getProfile(), velmora.getProfile(), velmora.getCoupons(), velmora.getCoupons()].map((call$) =>
      firstValueFrom<unknown>(call$),
    ),
  );
  expect([sent('/velmora/profile').length, sent('/velmora/coupons').length]).toEqual([1, 2]);
});

it('queues a promotion code while the cart is changing', async () => {
  const order: string[] = [];
  const { client } = createClient({}, (url) => {
    order.push(url);
    return { orderId: '1' };
  });
  await Promise.all([
    firstValueFrom(client.cart.deleteItem('5')).then(() => order.push('cart changed')),
    firstValueFrom(client.promo.applyCode('SAVE')),
  ]);
  expect(order.filter((entry) => entry.includes('cart'))).toEqual([
    '/cart/items/5',
    'cart changed',
    '/cart/promotion',
  ]);
});

it('lets a one-time code act for its account through another client, which leaves the user alone', async () => {
  const logger = new NoopLogger();
  const networkStateSource = new NoopNetworkStateSource();
  const log = jest.spyOn(logger, 'debug');
  const listen = jest.spyOn(networkStateSource, 'addNetworkStateChangeListener');
  const { client, sent } = createClient({ logger, networkStateSource }, (url) =>
    url === '/user/challengeResponse/1' ? { token: 'of the code', userId: '8' } : {},
  );
  client.api.setRequestLogging(false);
  const { newSDK } = await firstValueFrom(
    client.auth.loginUsingCode({ logonId: 'ann@example.com', validationCode: '1234' }, true, '1'),
  );
  await firstValueFrom(newSDK.user.resetPasswordByCode({ password: 'new' }));
  await firstValueFrom(client.garage.getGarage());
  const senders = [...sent('/user/passwordReset/code'), ...sent('/user/vehicles')];
  expect(senders.map(({ headers }) => headers.Authorization)).toEqual(['Bearer of the code', 'Bearer token']);
  // It keeps to the first client's settings, and holds nothing that would have to be released.
  expect(log).not.toHaveBeenCalled();
  expect(listen).toHaveBeenCalledTimes(1);
});

it('cannot be created without a base URL', () => {
  expect(() => createClient({ api: { apiBase: '' } })).toThrow('Empty apiBase key when creating the SDK');
});
