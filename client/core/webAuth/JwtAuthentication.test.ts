import { firstValueFrom } from 'rxjs';
import {
  AuthenticationError,
  BadCommunicationError,
  GenericUserNotAllowedError,
} from '../../contract/errors/typedErrors';
import { scriptedApi } from '../http/scriptedApi';
import type { ScriptedRequest } from '../http/scriptedTransport';
import { InMemoryPricingStateStorage } from '../identity/InMemoryPricingStateStorage';
import type { IdentityTokens } from '../identity/UserStateRepository';
import { encodeBase64 } from '../util/base64';
import { JwtAuthentication } from './JwtAuthentication';

const jwt = (payload: object) => `e30.${encodeBase64(JSON.stringify(payload))}.signature`;
const userToken = jwt({ userId: '7' });
const guestToken = jwt({ userId: 'guest' });
const get = { method: 'GET', url: '/products' } as const;
const refused = { status: 403, data: { name: 'AuthenticationError' } };

/** Creates a server that accepts every login, and a strategy with or without a token. */
function setUp(token?: string, respond: (request: ScriptedRequest) => object | undefined = () => undefined) {
  const { api, sent } = scriptedApi((request) => {
    const special = respond(request);
    if (special) return special;
    const { mode } = (request.data ?? {}) as { mode?: string };
    const responses: Record<string, object> = {
      '/auth': mode === 'guest' ? { token: guestToken, userId: 'guest' } : { token: userToken, userId: '7' },
      '/user': { userId: '7', type: 'registered', firstName: 'Ada' },
      '/user/pricingState': {
        status: 'updated',
        token: jwt({ userId: 'guest', expiresAt: Date.now() / 1000 + 60 }),
      },
    };
    return { data: responses[request.url] ?? {} };
  });
  let tokens: IdentityTokens | undefined = token ? { token } : undefined;
  let debugId: string | undefined;
  const storage = {
    getIdentityTokens: () => tokens,
    setIdentityTokens: (changed: IdentityTokens | undefined) => {
      tokens = changed;
    },
    getDebugId: () => debugId,
    setDebugId: (id: string) => {
      debugId = id;
    },
  };
  const auth = new JwtAuthentication(api, storage, new InMemoryPricingStateStorage());
  return { auth, sent, storage, urls: () => sent.map(({ url }) => url) };
}

it('gives a user without a token a guest account when the request needs one', async () => {
  const { auth, sent, storage, urls } = setUp();
  await firstValueFrom(auth.request$(get, { authentication: 'promote-to-guest' }));
  expect(urls()).toEqual(['/auth', '/user/pricingState', '/products']);
  expect(sent[0]?.data).toEqual({ mode: 'guest' });
  expect(sent[2]?.headers).toMatchObject({
    Authorization: `Bearer ${guestToken}`,
    'Content-Type': 'application/json',
    'x-auth-method': 'json-web-token',
    'x-pricing-token': expect.stringContaining('e30.'),
    'orv-b2c-sdk-user-type-for-debugging': 'guest-or-registered',
    'orv-b2c-sdk-user-id-for-debugging': 'guest',
    'orv-b2c-debugId': storage.getDebugId(),
  });
});

it('sends public requests without a token, and rejects the others locally', async () => {
  const { auth, sent } = setUp();
  await firstValueFrom(auth.request$(get, { authentication: 'not-required' }));
  expect(sent[0]?.headers).toMatchObject({ 'orv-b2c-sdk-user-type-for-debugging': 'generic' });
  expect(Object.keys(sent[0]?.headers ?? {})).not.toEqual(
    expect.arrayContaining([expect.stringMatching(/^Authorization$|pricing|user-id/)]),
  );

  const failure = await firstValueFrom(auth.request$(get, { authentication: 'required' })).catch(
    (error) => error,
  );
  expect(failure).toBeInstanceOf(GenericUserNotAllowedError);
  expect(failure.data).toEqual({ url: '/products' });
  expect(sent).toHaveLength(1);
});

it('sends the last load-balancer token it has seen', async () => {
  const seen = ['a', '', 'b', undefined];
  const { auth, sent } = setUp(undefined, () => {
    const token = seen.shift();
    return { headers: token === undefined ? {} : { 'x-lb-token': token } };
  });
  for (const _ of [1, 2, 3, 4]) await firstValueFrom(auth.request$(get, { authentication: 'not-required' }));
  expect(sent.map(({ headers }) => headers['x-lb-token'])).toEqual([undefined, 'a', 'a', 'b']);
});

describe('a refused token', () => {
  const refuseTokens = ({ headers }: ScriptedRequest) => (headers.Authorization ? refused : undefined);

  it('is forgotten, and the request sent without', async () => {
    const { auth, sent, storage } = setUp(userToken, refuseTokens);
    await firstValueFrom(auth.request$(get, { authentication: 'not-required' }));
    expect(sent.map(({ headers }) => headers.Authorization)).toEqual([`Bearer ${userToken}`, undefined]);
    expect(storage.getIdentityTokens()).toBeUndefined();
  });

  it('leaves no user for a request that needs one', async () => {
    const { auth, sent } = setUp(userToken, refuseTokens);
    const response = firstValueFrom(
      auth.request$(get, { authentication: 'required', pricingState: 'not-required' }),
    );
    await expect(response).rejects.toBeInstanceOf(GenericUserNotAllowedError);
    expect(sent).toHaveLength(1);
  });

  it('may be unreadable', async () => {
    const { auth, sent, storage } = setUp('SECRET');
    expect(() => auth.getUserId()).toThrow(
      expect.objectContaining({
        name: 'AuthenticationError',
        message: expect.stringMatching(/^Invalid token: (?!.*SECRET)/),
      }),
    );
    await firstValueFrom(auth.request$(get, { authentication: 'not-required' }));
    expect(sent[0]?.headers.Authorization).toBeUndefined();
    expect(storage.getIdentityTokens()).toBeUndefined();
  });
});

it.each([
  [userToken, 2],
  [undefined, 1],
])('fails when a request without a token is refused', async (token, times) => {
  const { auth, sent } = setUp(token, () => refused);
  const response = firstValueFrom(auth.request$(get, { authentication: 'not-required' }));
  await expect(response).rejects.toBeInstanceOf(AuthenticationError);
  expect(sent).toHaveLength(times);
});

it('sends a GET three times in all when the server fails', async () => {
  const { auth, sent } = setUp(undefined, () => ({ status: 500, data: { name: 'BadCommunicationError' } }));
  const response = firstValueFrom(auth.request$(get, { authentication: 'not-required' }));
  await expect(response).rejects.toBeInstanceOf(BadCommunicationError);
  expect(sent).toHaveLength(3);
});

it('logs a registered user in', async () => {
  const { auth, sent, storage } = setUp();
  const result = await firstValueFrom(
    auth.loginRegisteredUser({ email: 'Ada@Shop.Example', password: 'Secret' }),
  );
  expect(result).toEqual({
    profile: { userId: '7', type: 'registered', email: 'ada@shop.example', firstName: 'Ada' },
  });
  expect(sent[0]?.data).toEqual({ mode: 'user', logonId: 'ada@shop.example', logonPassword: 'Secret' });
  expect(sent[0]?.headers['orv-b2c-requestId']).toMatch(/^sdk-.*---$/);
  expect(storage.getIdentityTokens()).toEqual({ token: userToken });
});

it('creates an account and logs in with it', async () => {
  const { auth, urls } = setUp();
  const data = { logonId: 'ada@shop.example', logonPassword: 'Secret', addressLine1: '' };
  const result = await firstValueFrom(
    auth.createUserProfile(data as Parameters<typeof auth.createUserProfile>[0]),
  );
  expect(result.profile.firstName).toBe('Ada');
  expect(urls()).toEqual(['/user', '/auth', '/user']);
});

it('logs out only when the server does', async () => {
  const down = { status: 503, data: { name: 'ServiceUnavailableError' } };
  const responses = [down, undefined];
  const { auth, storage } = setUp(userToken, () => responses.shift());
  const events: string[] = [];
  auth.events$.subscribe((event) => events.push(event));
  await expect(firstValueFrom(auth.logout())).rejects.toMatchObject({ name: 'ServiceUnavailableError' });
  expect([auth.isGenericUser(), events]).toEqual([false, []]);

  await firstValueFrom(auth.logout());
  expect([storage.getIdentityTokens(), events]).toEqual([undefined, ['logout']]);
});

it('logs in by a code', async () => {
  const { auth, sent, urls } = setUp(undefined, ({ url }) =>
    url.startsWith('/user/challengeResponse/') ? { data: 'no JSON' } : undefined,
  );
  await firstValueFrom(auth.getLoginCode({ logonId: 'ada@shop.example', transferMethod: 'message' }));
  await firstValueFrom(auth.loginUsingCode({ logonId: 'ada@shop.example', validationCode: '123' }, 'a/b,%'));
  expect(urls()).toEqual(['/auth', '/user/challengeRequest', '/user/challengeResponse/a%2Fb%2C%25']);
  expect(sent[2]?.data).toEqual({ logonId: 'ada@shop.example', validationCode: '123' });
});
