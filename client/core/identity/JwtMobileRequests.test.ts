/*
 * Checks how requests get a token, pricing state and server header, and how they react to failures
 * and identity changes, against a simulated identity server on a fake clock. setUp prepares a
 * device and returns a send helper that issues a request, lets a callback interfere while it is in
 * flight, and then reports the user it was served for or the error. Tests queue replies or
 * refusals on the server before sending, because each queued one is used up by a matching call.
 * They then compare the outcome with server.received, the log of calls in order.
 */
import { of } from 'rxjs';
import { UserType } from '../../contract/customer/userEnums';
import { ErrorNames } from '../../contract/errors/ErrorNames';
import type { HttpMethod } from '../../contract/registry/http';
import type { AuthRequestOptions } from './AuthInterface';
import { createAuthentication, IdentityServer, watch } from './identityFixture';

const lost = { status: 504, data: 'Gateway timeout' };
/**
 * Since pricingState falls back to authentication, this also turns the pricing step off. A missing
 * token is still replaced, as that depends on canReauthenticate alone.
 */
const anyone: AuthRequestOptions = { authentication: 'not-required' };

beforeEach(() => jest.useFakeTimers());
/**
 * The async variant also runs promise callbacks between timers, which the awaited steps inside
 * request$ need in order to progress. A test whose delays exceed a second has to advance the clock
 * itself.
 */
const settle = () => jest.advanceTimersByTimeAsync(1000);

/** Creates a strategy whose device has stored ann with a valid token, or no user. */
async function setUp({ isKnown = true } = {}) {
  // Each test gets its own server, so expected names such as guest-1 and token-1 don't depend on
  // the tests that ran before.
  const server = new IdentityServer();
  const { auth, repository } = createAuthentication(server);
  if (isKnown) {
    // Token and profile are both needed: readSender ignores a token that has no profile beside it.
    // They are written directly, without a login, so this token doesn't count as newly issued and
    // a refusal replaces it at once.
    watch(repository.writeIdentityTokens(server.issueToken('ann')));
    watch(repository.writeUserProfile({ userId: 'ann', type: UserType.REGISTERED }));
    await settle();
  }
  /** Sends a request, and returns who it was sent for or how it failed. */
  const send = async (method: HttpMethod, options: AuthRequestOptions, meanwhile = () => {}) => {
    // The caller's own pricing header is there to be overruled. The header test expects it to be
    // absent at first and then replaced by the real pricing token.
    const request = watch(
      auth.request$({ method, url: '/cart', headers: { 'x-pricing-token': 'own' } }, options),
    );
    // After 8 ms the request has reached the server but isn't answered yet, so whatever meanwhile
    // does happens in flight.
    await jest.advanceTimersByTimeAsync(8);
    meanwhile();
    await settle();
    const { outcome } = request as {
      outcome: { data?: { userId: string }; name?: string; message?: string };
    };
    return outcome.data?.userId ?? `${outcome.name}: ${outcome.message}`;
  };
  return { server, auth, repository, send };
}

describe('a request without a token', () => {
  it('makes its sender a guest first', async () => {
    const { server, send } = await setUp({ isKnown: false });
    expect(await send('POST', anyone)).toBe('guest-1');
    expect(server.received).toEqual(['POST /auth by nobody', 'POST /cart by guest-1']);
  });

  it("doesn't use one that is left over from another user", async () => {
    const { server, repository, send } = await setUp({ isKnown: false });
    // Only the token is stored. Without a profile, readSender reports no token, and the request is
    // sent as a new guest instead of as ann.
    watch(repository.writeIdentityTokens(server.issueToken('ann')));
    await settle();
    expect(await send('POST', anyone)).toBe('guest-1');
  });

  it('gets another one, even if the lost one was new', async () => {
    const { auth, repository, send } = await setUp({ isKnown: false });
    watch(auth.loginGuest());
    await settle();
    // The profile of guest-1 stays, only the tokens go. A new token is normally kept when it is
    // refused, but a missing one has to be replaced however recent the login was.
    watch(repository.clearIdentityTokens());
    await settle();
    expect(await send('POST', anyone)).toBe('guest-2');
  });

  it('fails when it must not', async () => {
    const { server, send } = await setUp({ isKnown: false });
    // The error is thrown before the pricing step and before anything is sent, hence the empty log
    // below.
    expect(await send('GET', { canReauthenticate: false })).toBe(
      'AuthenticationError: No tokens found in request',
    );
    expect(server.received).toEqual([]);
  });
});

it("carries the user's identity, pricing state and server", async () => {
  const { server, auth, send } = await setUp();
  // Only the first reply names a server. keepServer holds on to it when later replies have no such
  // header, so both following requests carry server-7.
  server.respondNext('POST /cart', { headers: { 'x-lb-token': 'server-7' } });
  await send('POST', {});
  await send('POST', { authentication: 'promote-to-guest' });

  // There are three requests for two sends, because promote-to-guest makes pricing state required
  // and so puts a pricing call before the second cart call.
  const [first, pricing, second] = server.requests.map(({ headers }) => headers);
  const common = {
    Authorization: 'Bearer token-1',
    'x-auth-method': 'json-web-token',
    'Content-Type': 'application/json',
  };
  const user = {
    'orv-b2c-sdk-user-id-for-debugging': 'ann',
    'orv-b2c-sdk-user-type-for-debugging': 'registered',
  };
  expect(first).toMatchObject({ ...common, ...user });
  expect(first).not.toHaveProperty('x-lb-token');
  expect(first).not.toHaveProperty('x-pricing-token');
  expect(pricing).toMatchObject({ 'x-lb-token': 'server-7' });
  expect(second).toMatchObject({
    'x-lb-token': 'server-7',
    'x-pricing-token': await auth.pricingState.getToken(),
  });
});

it('goes to the server that has issued the token', async () => {
  const { server, send } = await setUp({ isKnown: false });
  const guest = { userId: 'guest-1', ...server.issueToken('guest-1') };
  server.respondNext('POST /auth', { data: guest, headers: { 'x-lb-token': 'server-7' } });
  await send('POST', anyone);
  expect(server.requests.map(({ headers }) => headers['x-lb-token'])).toEqual([undefined, 'server-7']);
});

// The flag tells whether pricing state is fetched. Left out, pricingState copies authentication,
// except that promote-to-guest counts as required; given explicitly, it wins over both.
it.each<[AuthRequestOptions, boolean]>([
  [{}, false],
  [{ authentication: 'not-required' }, false],
  [{ authentication: 'required' }, true],
  [{ authentication: 'promote-to-guest' }, true],
  [{ authentication: 'required', pricingState: 'not-required' }, false],
  [{ authentication: 'not-required', pricingState: 'required' }, true],
])('%j: the prices matter: %s', async (options, isPricingNeeded) => {
  const { server, send } = await setUp();
  await send('GET', options);
  expect(server.received.includes('POST /user/pricingState by ann')).toBe(isPricingNeeded);
});

// The last column counts attempts, not retries: the default of 2 retries makes 3 calls. A POST
// stays at 1 even when told to retry, because only reads are repeated.
it.each<[HttpMethod, AuthRequestOptions, number]>([
  ['GET', {}, 3],
  ['GET', { retryRequestCount: 0 }, 1],
  ['POST', { retryRequestCount: 2 }, 1],
])('tries a failing %s %j %d times', async (method, options, times) => {
  const { server, send } = await setUp();
  // Five refusals outnumber the three attempts at most, so the sending stops because of the retry
  // limit and not because the server recovers.
  for (let time = 0; time < 5; time++)
    server.refuseNext(`${method} /cart`, ErrorNames.BAD_COMMUNICATION, 500);
  expect(await send(method, options)).toBe('BadCommunicationError: Refused');
  expect(server.received).toHaveLength(times);
});

it.each<[boolean, string, HttpMethod, number]>([
  [true, 'a read', 'GET', 5],
  [false, 'a read that hung', 'GET', 8000],
  [false, 'a change', 'POST', 5],
])('after a lost connection, is repeated (%s): %s', async (isRepeated, _, method, travelTime) => {
  const { server, auth } = await setUp();
  server.travelTime = () => travelTime;
  server.respondNext(`${method} /cart`, lost);
  const request = watch(auth.request$({ method, url: '/cart' }, {}));
  // A second, as in settle, would end before a reply that travels for 8000 ms.
  await jest.advanceTimersByTimeAsync(60_000);
  // The lost reply is queued once, so a repeated read is answered normally, while an unrepeated
  // request hands the 504 to its subscriber.
  expect(request.outcome).toMatchObject(isRepeated ? { data: { userId: 'ann' } } : { status: 504 });
});

// Columns are the title, the refusals queued, the options, the outcome and the number of cart
// calls. No credentials are stored for ann, so her replacement is guest-1. With two refusals, the
// single allowed replacement is refused as well and its error gets through.
it.each<[string, number, AuthRequestOptions, string, number]>([
  ['is replaced once', 1, {}, 'guest-1', 2],
  ['is not replaced twice', 2, {}, 'AuthenticationError: Refused', 2],
  ['is not replaced against the will', 1, { canReauthenticate: false }, 'AuthenticationError: Refused', 1],
  ['is replaced as often as told', 1, { retryAuthCount: 0 }, 'AuthenticationError: Refused', 1],
])('a refused token %s', async (_, refusals, options, outcome, times) => {
  const { server, send } = await setUp();
  for (let time = 0; time < refusals; time++) server.refuseNext('POST /cart', ErrorNames.AUTHENTICATION, 403);
  expect(await send('POST', options)).toBe(outcome);
  expect(server.received.filter((request) => request.startsWith('POST /cart'))).toHaveLength(times);
});

describe('a token that was issued just now', () => {
  const ann = { email: 'ann@example.com', password: 'secret-ann' };

  /** Signs ann in, and then refuses so many of her calls of this operation. */
  async function refuse(operation: string, times: number) {
    const tools = await setUp({ isKnown: false });
    // Signing in through auth, unlike the direct writes in setUp, makes the token count as new.
    watch(tools.auth.loginRegisteredUser(ann));
    await settle();
    for (let time = 0; time < times; time++)
      tools.server.refuseNext(operation, ErrorNames.AUTHENTICATION, 403);
    // Drops the login from the log, so that expectations start with the refused operation.
    tools.server.received.length = 0;
    return tools;
  }

  // The token can be refused by the request itself or by the pricing call that precedes it, and
  // both have to treat a new token alike.
  const operations: [string, HttpMethod, AuthRequestOptions][] = [
    ['DELETE /cart', 'DELETE', {}],
    ['POST /user/pricingState', 'GET', { authentication: 'required' }],
  ];

  it.each(operations)('is tried once more when %s refuses it', async (operation, method, options) => {
    const { server, send } = await refuse(operation, 1);
    expect(await send(method, options)).toBe('ann');
    // Only the first two calls are compared, since in the pricing case the cart request still
    // follows.
    expect(server.received.slice(0, 2)).toEqual([`${operation} by ann`, `${operation} by ann`]);
  });

  it.each(operations)(
    "isn't replaced for a minute though %s refuses it",
    async (operation, method, options) => {
      const { server, send } = await refuse(operation, 9);
      for (const _ of [1, 2]) {
        expect(await send(method, options)).toBe('AuthenticationError: Refused');
      }
      // Two sends with two attempts each give four calls, with no login among them. Five of the
      // nine refusals are left for the send after the minute, which then does log in.
      expect(server.received).toEqual(Array(4).fill(`${operation} by ann`));
      await jest.advanceTimersByTimeAsync(60_000);
      await send(method, options);
      expect(server.received).toContain('POST /auth by nobody');
    },
  );

  it('serves a change that was refused with the one before', async () => {
    const { server, auth, repository, send } = await setUp();
    // With stored credentials, re-authentication signs ann in again instead of creating a guest.
    watch(repository.writeUserCredentials(ann));
    watch(auth.initIdentity(() => of(undefined)));
    await settle();
    server.refuseNext('POST /cart', ErrorNames.AUTHENTICATION, 403);
    // The slow cart call is refused only after about 100 ms, while the renewal started at 8 ms
    // takes far less. The refusal thus concerns the earlier token, and the retry must use the
    // renewed one without a second login.
    server.travelTime = () => 100;
    const outcome = await send('POST', {}, () => {
      server.travelTime = () => 1;
      watch(auth.reAuthenticate());
    });
    expect(outcome).toBe('ann');
    expect(server.received.filter((request) => request.startsWith('POST /auth'))).toHaveLength(1);
  });
});

describe('when an identity is published meanwhile', () => {
  const cancelled = 'CancelError: Cancelled due to restartOrCancelWhen';

  // Columns are the method, the user published, the options, the outcome and the number of calls.
  // For the same user a read is resent and a write left to finish; another user cancels both,
  // unless retryIfDifferentUser asks for a resend.
  it.each<[HttpMethod, string, AuthRequestOptions, string, number]>([
    ['GET', 'ann', {}, 'ann', 2],
    ['POST', 'ann', {}, 'ann', 1],
    ['POST', 'ann', { retryIfDifferentUser: true }, 'ann', 2],
    ['GET', 'bob', {}, cancelled, 1],
    ['POST', 'bob', {}, cancelled, 1],
    ['GET', 'bob', { retryIfDifferentUser: true }, 'bob', 2],
  ])(
    'a %s of ann, with %s published and %j, ends with %s',
    async (method, userId, options, outcome, times) => {
      const { server, auth, repository, send } = await setUp();
      const publish = (id: string) =>
        auth.setIdentityChangeInfo({ userId: id, userType: UserType.REGISTERED, isReAuthentication: false });
      // Gives the request an identity to compare with. Otherwise the one before the change would
      // be undefined, and the rule for an unchanged user couldn't apply.
      publish('ann');
      const result = await send(method, options, () => {
        // The token is stored before the identity is published, because publishing restarts the
        // request at once and the restart reads the token again.
        repository.writeIdentityTokens(server.issueToken(userId)).subscribe(() => publish(userId));
      });
      expect(result).toBe(outcome);
      expect(server.received).toHaveLength(times);
    },
  );
});

// The renewed guest has another id, which would normally cancel. A read is resent all the same,
// but a write is not. Ann's stored token plays no part, as the decision compares published
// identities only.
it.each<[HttpMethod, string, number]>([
  ['GET', 'guest-2', 2],
  ['POST', 'CancelError: Cancelled due to restartOrCancelWhen', 1],
])("a guest's %s, with their session renewed meanwhile, ends with %s", async (method, outcome, times) => {
  const { server, auth, repository, send } = await setUp();
  const publish = (userId: string) =>
    auth.setIdentityChangeInfo({ userId, userType: UserType.GUEST, isReAuthentication: true });
  publish('guest-1');
  const result = await send(method, {}, () => {
    repository.writeIdentityTokens(server.issueToken('guest-2')).subscribe(() => publish('guest-2'));
  });
  expect(result).toBe(outcome);
  expect(server.received).toHaveLength(times);
});

it('sends nothing more once its subscriber has left', async () => {
  const { server, auth } = await setUp();
  const request = watch(auth.request$({ method: 'GET', url: '/cart' }, { authentication: 'required' }));
  // By now the pricing call is under way and the cart request still waits for it, so leaving here
  // must keep the cart request from being sent.
  await jest.advanceTimersByTimeAsync(8);
  request.leave();
  await settle();
  expect(server.received).toEqual(['POST /user/pricingState by ann']);
});

it('takes new defaults for later requests', async () => {
  const { server, auth, send } = await setUp();
  auth.setRequestOptionDefaults({ retryRequestCount: 0 });
  // One refusal suffices: under the original default of 2 retries the read would be repeated and
  // succeed, so the error shows that the new default applies.
  server.refuseNext('GET /cart', ErrorNames.BAD_COMMUNICATION, 500);
  expect(await send('GET', {})).toBe('BadCommunicationError: Refused');
});
