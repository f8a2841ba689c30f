import { firstValueFrom, map, type Observable, of, switchMap, tap, throwError, timer } from 'rxjs';
import type { CreateUserProfileRequest, UserProfile } from '../../contract/customer/user';
import { UserType } from '../../contract/customer/userEnums';
import { ErrorNames } from '../../contract/errors/ErrorNames';
import { type LogEntry, Logger } from '../logger/Logger';
import { NoopPerformanceTracker } from '../logger/NoopPerformanceTracker';
import { createAuthentication, IdentityServer, SlowRepository, watch } from './identityFixture';
import type { OnBeforeIdentityChange } from './JwtMobileAuthentication';

const ann = { email: 'Ann@Example.com', password: 'secret-ann' };
const bob = { email: 'bob@example.com', password: 'secret-bob' };
const wrong = { ...ann, password: 'wrong' };
const transfer = { transferUserState: true };
/** A response of a gateway that doesn't say what has become of the request. */
const lost = { status: 504, data: 'Gateway timeout' };
const guest: UserProfile = { userId: 'guest-1', type: UserType.GUEST };

class ListLogger extends Logger {
  readonly entries: LogEntry[] = [];
  log(entry: LogEntry) {
    this.entries.push(entry);
  }
}

beforeEach(() => jest.useFakeTimers());
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);
const settle = () => pass(5000);

/** Describes how a stream ended: with a user, an error's name, "done", or not at all ("pending"). */
function describeOutcome(outcome: unknown): string {
  const { profile, data, name } = Object(outcome) as {
    profile?: UserProfile;
    data?: UserProfile;
    name?: string;
  };
  return profile?.userId ?? data?.userId ?? name ?? (outcome === undefined ? 'done' : String(outcome));
}

async function run(stream$: Observable<unknown>): Promise<string> {
  const watched = watch(stream$);
  await settle();
  return describeOutcome(watched.outcome);
}

/** Starts a client as guest-1. */
async function start() {
  const server = new IdentityServer();
  const logger = new ListLogger();
  const repository = new SlowRepository();
  const { auth, cartWatcher } = createAuthentication(server, { repository, logger });
  const callback = jest.fn<ReturnType<OnBeforeIdentityChange>, Parameters<OnBeforeIdentityChange>>();
  callback.mockReturnValue(of(undefined));
  await run(auth.initIdentity(callback));
  callback.mockClear();
  server.received.length = 0;

  /** Identities and events from now on. */
  const published: unknown[] = [];
  auth.identityDiff$.subscribe(([, identity]) => published.push(identity));
  auth.events$.subscribe((event) => published.push(event));

  /** The user, whom the stored token, the stored profile and the published identity must agree on. */
  const currentUserId = async () => {
    const tokens = watch(repository.readIdentityTokens());
    await settle();
    const token = server.ownerOf(tokens.outcome as { token: string });
    const userId = (await firstValueFrom(auth.identity$))?.userId;
    expect([token, repository.userProfile$.value?.userId]).toEqual([userId, userId]);
    return userId;
  };
  const cart = (method: 'GET' | 'POST') => auth.request$<UserProfile>({ method, url: '/cart' }, {});
  return { server, auth, repository, logger, cartWatcher, callback, published, currentUserId, cart };
}

describe('at the start', () => {
  it('makes a guest of a new user, and forgets credentials that are left over', async () => {
    const { auth, repository } = createAuthentication(new IdentityServer());
    await run(repository.writeUserCredentials(ann));
    const callback = jest.fn(() => of(undefined));

    expect(await run(auth.initIdentity(callback))).toBe('guest-1');
    expect(callback.mock.calls).toEqual([[undefined, guest]]);
    expect(repository.userProfile$.value).toEqual(guest);
    expect(await run(repository.readUserCredentials())).toBe('done');
  });

  it('adopts the remembered user without a request', async () => {
    const { server, repository } = await start();
    const { auth } = createAuthentication(server, { repository });
    const diffs: unknown[] = [];
    auth.identityDiff$.subscribe((diff) => diffs.push(diff));

    expect(await run(auth.initIdentity(() => of(undefined)))).toBe('guest-1');
    expect(diffs).toEqual([[undefined, { userId: 'guest-1', userType: 'guest', isReAuthentication: false }]]);
    expect(server.received).toEqual([]);
  });

  it('fails with the callback', async () => {
    const { auth, published } = await start();
    expect(await run(auth.initIdentity(() => throwError(() => new RangeError())))).toBe('RangeError');
    expect(published).toEqual([]);
  });

  it('does not bring back a user who was replaced while the callback ran', async () => {
    const { server, auth, currentUserId, cart } = await start();
    server.expireTokens();
    const init = auth.initIdentity((previous) => (previous ? of(undefined) : cart('GET')));
    expect(await run(init)).toBe('guest-2');
    expect(await currentUserId()).toBe('guest-2');
  });
});

describe('a login', () => {
  it('publishes the user once the program is prepared for them', async () => {
    const { server, auth, repository, callback, published, currentUserId, cart } = await start();
    const before: unknown[] = [];
    callback.mockImplementation(() =>
      cart('GET').pipe(
        tap(({ data }) => {
          before.push(data.userId, repository.userProfile$.value?.userId, ...published);
        }),
      ),
    );

    expect(await run(auth.loginRegisteredUser(ann))).toBe('ann');
    const profile = { userId: 'ann', type: UserType.REGISTERED, email: 'ann@example.com' };
    expect(callback.mock.calls).toEqual([[guest, profile]]);
    expect(before).toEqual(['ann', 'guest-1']);
    expect(published).toEqual([{ userId: 'ann', userType: 'registered', isReAuthentication: false }]);
    expect(repository.userProfile$.value).toEqual(profile);
    expect(await currentUserId()).toBe('ann');

    const login = server.requests.at(-3);
    expect(login?.data).toEqual({ mode: 'user', logonId: 'ann@example.com', logonPassword: ann.password });
    expect(login?.headers).toMatchObject({
      'orv-b2c-auth-source': 'user',
      'orv-b2c-requestId': expect.stringMatching(/^sdk-[\da-f]{20}-4[\da-f]{3}---$/),
    });
  });

  it('of the same user leaves the stored profile as it is', async () => {
    const { auth, repository, published, currentUserId } = await start();
    await run(auth.loginRegisteredUser(ann));
    const edited: UserProfile = { userId: 'ann', type: UserType.REGISTERED, firstName: 'Ann' };
    await run(repository.writeUserProfile(edited));
    const track = jest.spyOn(NoopPerformanceTracker.prototype, 'awaitAndTrack');
    await run(auth.loginRegisteredUser(ann));
    expect(track.mock.lastCall?.[0]).toBe('TokenAuthentication#login#writeIdentityTokens');
    expect(published).toHaveLength(2);
    expect(repository.userProfile$.value).toEqual(edited);
    expect(await currentUserId()).toBe('ann');
  });

  it('lets the watcher expect another cart, even if it just saw the former one', async () => {
    const { auth, cartWatcher, callback } = await start();
    const onChange = jest.fn();
    cartWatcher.events.on('unexpected-order-change', onChange);
    callback.mockImplementation(() => {
      cartWatcher.onRequest("guest-1's cart");
      return of(undefined);
    });
    await run(auth.loginRegisteredUser(ann));
    cartWatcher.onRequest("ann's cart");
    expect(onChange).not.toHaveBeenCalled();

    // A new token for the same user does not hide a cart change.
    await run(auth.loginRegisteredUser(ann));
    cartWatcher.onRequest('another cart');
    expect(onChange).toHaveBeenCalledTimes(1);
  });

  it('raises no alarm over a cart that a login without a response may have moved', async () => {
    const { server, auth, cartWatcher } = await start();
    const onChange = jest.fn();
    cartWatcher.events.on('unexpected-order-change', onChange);
    cartWatcher.onRequest("guest-1's cart");
    server.respondNext('POST /auth', lost);
    expect(await run(auth.loginRegisteredUser(ann, transfer))).toBe('UnknownResponseError');
    cartWatcher.onRequest('another cart');
    expect(onChange).not.toHaveBeenCalled();
  });

  it.each([
    ['while "/auth" moves the cart', 9, transfer],
    ['between "/auth" and the profile', 18, transfer],
    ['while the program is prepared for the new user', 25, {}],
  ])('raises no alarm over a cart read %s', async (_, time, options) => {
    const { auth, cartWatcher, callback } = await start();
    callback.mockReturnValue(timer(10).pipe(map(() => undefined)));
    const onChange = jest.fn();
    cartWatcher.events.on('unexpected-order-change', onChange);
    const read = (orderId: string) => cartWatcher.watch(of({ orderId })).subscribe();
    read("guest-1's cart");

    watch(auth.loginRegisteredUser(ann, options));
    await pass(time);
    read("ann's cart");
    await settle();
    read("ann's cart");
    expect(onChange).not.toHaveBeenCalled();
    read('another cart');
    expect(onChange).toHaveBeenCalledTimes(1);
  });

  it('goes on when the callback fails', async () => {
    const { auth, callback, logger, currentUserId } = await start();
    callback.mockReturnValueOnce(throwError(() => new Error('Broken')));
    expect(await run(auth.loginRegisteredUser(ann))).toBe('ann');
    expect(await currentUserId()).toBe('ann');
    expect(logger.entries.filter(({ logLevel }) => logLevel === 'error')).toMatchObject([
      {
        message: 'onBeforeIdentityChangeCompletedCallback has failed with the following error',
        error: { message: 'Broken' },
      },
    ]);
  });

  it('replaces a token that can not be read', async () => {
    const { auth, repository, currentUserId } = await start();
    const read = jest.spyOn(repository, 'readIdentityTokens');
    read.mockReturnValue(throwError(() => new Error('Unreadable')));
    expect(await run(auth.loginGuest())).toBe('guest-2');
    read.mockRestore();
    expect(await currentUserId()).toBe('guest-2');
  });

  it.each(['email', 'password'])('throws synchronously without %s', async (field) => {
    const { auth } = await start();
    expect(() => auth.loginRegisteredUser({ ...ann, [field]: '' })).toThrow(
      'Values of email and password should be non-empty',
    );
  });

  it.each([
    ['of a guest', ['POST /auth by guest-1']],
    ['without a token', ['POST /auth by nobody']],
    ['with an expired token', ['POST /auth by nobody', 'POST /auth by nobody']],
    ['of a new guest, whom one server refuses', Array(2).fill('POST /auth by guest-1'), 1],
    [
      'of a new guest, whom each server refuses',
      [...Array(2).fill('POST /auth by guest-1'), 'POST /auth by nobody'],
      2,
    ],
  ])('can carry the state over: %s', async (current, logins, refusals = 0) => {
    const { server, auth, repository, currentUserId } = await start();
    for (let time = 0; time < refusals; time++)
      server.refuseNext('POST /auth', ErrorNames.AUTHENTICATION, 403);
    if (current === 'without a token') await run(repository.clearIdentityTokens());
    if (current === 'with an expired token') server.expireTokens();
    expect(await run(auth.loginRegisteredUser(ann, transfer))).toBe('ann');
    expect(server.received).toEqual([...logins, 'GET /user by ann']);
    expect(await currentUserId()).toBe('ann');
  });
});

/** What a user or the client itself may do at any time. */
const operations = {
  guest: ({ auth }) => auth.loginGuest(),
  ann: ({ auth }) => auth.loginRegisteredUser(ann),
  annWithState: ({ auth }) => auth.loginRegisteredUser(ann, transfer),
  bob: ({ auth }) => auth.loginRegisteredUser(bob),
  wrong: ({ auth }) => auth.loginRegisteredUser(wrong),
  wrongWithState: ({ auth }) => auth.loginRegisteredUser(wrong, transfer),
  logout: ({ auth }) => auth.logout(),
  forget: ({ auth }) => auth.forgetUser(),
  profile: ({ auth }) => auth.getUserProfile().pipe(switchMap((profile) => auth.keepUserProfile(profile))),
  reAuthenticate: ({ auth }) => auth.reAuthenticate(),
  read: ({ cart }) => cart('GET'),
  order: ({ cart }) => cart('POST'),
} satisfies Record<string, (program: Awaited<ReturnType<typeof start>>) => Observable<unknown>>;
type Operation = keyof typeof operations;

describe('side by side', () => {
  it.each<[Operation[], string[], string]>([
    [['guest', 'wrong'], ['guest-2', 'BadRequestError'], 'guest-2'],
    [['guest', 'wrongWithState'], ['guest-2', 'BadRequestError'], 'guest-2'],
    [['ann', 'logout'], ['ann', 'done'], 'guest-2'],
    [['logout', 'ann'], ['done', 'ann'], 'ann'],
    [['ann', 'logout', 'ann'], ['ann', 'done', 'ann'], 'ann'],
    [['wrong', 'logout'], ['BadRequestError', 'done'], 'guest-2'],
    [['ann', 'annWithState', 'bob'], ['ann', 'ann', 'bob'], 'bob'],
    [['ann', 'reAuthenticate'], ['ann', 'ann'], 'ann'],
    [['wrong', 'reAuthenticate'], ['BadRequestError', 'guest-2'], 'guest-2'],
    [['ann', 'logout', 'reAuthenticate'], ['ann', 'done', 'guest-2'], 'guest-2'],
    [['ann', 'forget', 'reAuthenticate'], ['ann', 'done', 'guest-2'], 'guest-2'],
    [['reAuthenticate', 'bob'], ['guest-2', 'bob'], 'bob'],
  ])('%j result in %j', async (names, outcomes, user) => {
    const program = await start();
    await pass(60_000); // a new token isn't replaced
    const watched = names.map((name) => watch(operations[name](program)));
    await settle();
    expect(watched.map(({ outcome }) => describeOutcome(outcome))).toEqual(outcomes);
    expect(await program.currentUserId()).toBe(user);
  });

  it('identical logins are shared for as long as a caller waits', async () => {
    const { server, auth, currentUserId } = await start();
    const first = watch(auth.loginRegisteredUser(ann));
    await pass(3);
    const second = watch(auth.loginRegisteredUser({ ...ann }));
    await pass(10);
    first.leave();
    expect(await run(auth.loginRegisteredUser({ ...ann, email: ann.email.toUpperCase() }))).toBe('ann');
    expect(describeOutcome(second.outcome)).toBe('ann');
    expect(server.received).toEqual(['POST /auth by nobody', 'GET /user by ann']);
    expect(await currentUserId()).toBe('ann');
  });

  it('a repeated login waits for a logout that was asked for in between', async () => {
    const { auth, currentUserId } = await start();
    const watched = [watch(auth.loginRegisteredUser(ann))];
    await pass(8);
    watched.push(watch(auth.logout()), watch(auth.loginRegisteredUser(ann)));
    await settle();
    expect(watched.map(({ outcome }) => describeOutcome(outcome))).toEqual(['ann', 'done', 'ann']);
    expect(await currentUserId()).toBe('ann');
  });

  it("no request is given up that was sent with the new guest's token", async () => {
    const { server, cart } = await start();
    server.expireTokens();
    const orders = [watch(cart('POST'))];
    for (let time = 0; time < 40; time++) {
      await pass(1);
      orders.push(watch(cart('POST')));
    }
    await settle();
    const placed = orders.filter(({ outcome }) => describeOutcome(outcome) === 'guest-2');
    expect(server.received.filter((request) => request === 'POST /cart by guest-2')).toHaveLength(
      placed.length,
    );
  });

  it('a renewed session does not end a request that still waits for its pricing state', async () => {
    const { server, auth, cart } = await start();
    server.expireTokens();
    watch(cart('GET'));
    await pass(17);
    const order = auth.request$({ method: 'POST', url: '/cart' }, { authentication: 'promote-to-guest' });
    expect(await run(order)).toBe('guest-2');
  });

  it('requests for prices outlast a renewed session, whenever they are sent', async () => {
    for (let time = 0; time < 60; time++) {
      const { server, auth, repository } = await start();
      await run(auth.loginRegisteredUser(ann));
      await run(repository.writeUserCredentials(ann));
      server.expireTokens();
      const priced = () =>
        watch(auth.request$({ method: 'GET', url: '/cart' }, { authentication: 'required' }));
      const requests = [priced()];
      await pass(time);
      requests.push(priced());
      await settle();
      expect([time, ...requests.map(({ outcome }) => describeOutcome(outcome))]).toEqual([
        time,
        'ann',
        'ann',
      ]);
    }
  });

  it("a new user's request for prices outlasts the former user's, whose pricing state it awaits", async () => {
    for (let time = 0; time < 40; time++) {
      const { auth, callback } = await start();
      const priced = () =>
        watch(auth.request$({ method: 'GET', url: '/cart' }, { authentication: 'required' }));
      let request: ReturnType<typeof priced> | undefined;
      callback.mockImplementation(() => {
        request = priced();
        return of(undefined);
      });
      watch(auth.loginRegisteredUser(ann));
      await pass(time);
      priced();
      await settle();
      expect([time, describeOutcome(request?.outcome)]).toEqual([time, 'ann']);
    }
  });

  it('a profile that arrives late does not bring back a user who has logged out', async () => {
    for (let time = 0; time < 40; time++) {
      const { auth, repository, currentUserId } = await start();
      await run(auth.loginRegisteredUser(ann));
      repository.accessTime = () => 5;
      const profile = await firstValueFrom(repository.readUserProfile());
      const logout = watch(auth.logout());
      await pass(time);
      watch(auth.keepUserProfile({ ...(profile as UserProfile), firstName: 'Ann' }));
      await settle();
      expect(describeOutcome(logout.outcome)).toBe('done');
      expect(await currentUserId()).toBe('guest-2');
    }
  });

  it('identical logins started in one tick are shared, even if the first caller leaves', async () => {
    const { server, auth } = await start();
    const logins = [ann, ann, ann].map((credentials) => watch(auth.loginRegisteredUser(credentials)));
    logins[0]?.leave();
    await settle();
    expect(logins.map(({ outcome }) => describeOutcome(outcome))).toEqual(['pending', 'ann', 'ann']);
    expect(server.received).toEqual(['POST /auth by nobody', 'GET /user by ann']);
  });

  it('requests whose token has expired share one login, and none is made twice', async () => {
    const { server, repository, published, currentUserId, cart } = await start();
    await run(repository.writeUserCredentials(ann));
    server.expireTokens();
    const watched = [cart('GET'), cart('POST'), cart('POST')].map(watch);
    await settle();
    expect(watched.map(({ outcome }) => describeOutcome(outcome))).toEqual(['ann', 'ann', 'ann']);
    expect(server.received).toEqual([
      ...['GET', 'POST', 'POST'].map((method) => `${method} /cart by nobody`),
      'POST /auth by nobody',
      'GET /user by ann',
      ...['GET', 'POST', 'POST'].map((method) => `${method} /cart by ann`),
    ]);
    expect(published).toEqual([{ userId: 'ann', userType: 'registered', isReAuthentication: true }]);
    expect(await currentUserId()).toBe('ann');
  });

  it.each(['left', 'left a while ago', 'refused'])('a login that was %s can be repeated', async (end) => {
    const { server, auth, currentUserId } = await start();
    if (end === 'refused') server.refuseNext('POST /auth', ErrorNames.SERVICE_UNAVAILABLE);
    const login = watch(auth.loginRegisteredUser(ann));
    await pass(18);
    login.leave();
    if (end === 'left a while ago') await settle();
    const rest = [auth.loginRegisteredUser(ann, transfer), auth.logout(), auth.loginRegisteredUser(bob)].map(
      watch,
    );
    rest[2]?.leave();
    await settle();
    expect(rest.map(({ outcome }) => describeOutcome(outcome))).toEqual(['ann', 'done', 'pending']);
    expect(server.received.slice(-4)).toEqual([
      'POST /auth by guest-1',
      'GET /user by ann',
      'POST /logout by ann',
      'POST /auth by nobody',
    ]);
    expect(await currentUserId()).toBe('guest-2');
  });

  it('a login does not join a re-authentication, which may be given up', async () => {
    const { server, auth, repository, currentUserId, cart } = await start();
    await run(repository.writeUserCredentials(ann));
    server.expireTokens();
    const request = watch(cart('GET'));
    await pass(20);
    const rest = [auth.loginRegisteredUser(ann), auth.logout()].map(watch);
    request.leave();
    await settle();
    expect(rest.map(({ outcome }) => describeOutcome(outcome))).toEqual(['ann', 'done']);
    expect(server.received).toEqual([
      'GET /cart by nobody',
      'POST /auth by nobody',
      'POST /auth by nobody',
      'GET /user by ann',
      'POST /logout by ann',
      'POST /auth by nobody',
    ]);
    expect(await currentUserId()).toBe('guest-2');
  });

  it('the callback may send requests that reject the new token', async () => {
    const { server, auth, callback, currentUserId, cart } = await start();
    server.refuseNext('GET /cart', ErrorNames.GENERIC_USER_NOT_ALLOWED, 401);
    callback.mockImplementation(() => cart('GET'));
    expect(await run(auth.loginGuest())).toBe('guest-2');
    expect(await currentUserId()).toBe('guest-2');
  });
});

describe('a login that ends halfway', () => {
  // The token is stored 12 ms after the start, and the profile arrives 10 ms later.
  it.each<[string, (program: Awaited<ReturnType<typeof start>>) => void]>([
    [
      'its profile is refused twice',
      ({ server }) => {
        for (const _ of [1, 2]) server.refuseNext('GET /user', ErrorNames.AUTHENTICATION, 403);
      },
    ],
    ['its profile does not come', ({ server }) => server.refuseNext('GET /user', ErrorNames.NOT_FOUND, 404)],
    [
      'its profile can not be stored',
      ({ repository }) => {
        jest.spyOn(repository, 'doWriteUserProfile').mockReturnValueOnce(throwError(() => new Error('Full')));
      },
    ],
    ['it is left', () => {}],
  ])('because %s leaves the former user, for the next login too', async (reason, prepare) => {
    const program = await start();
    const { server, auth, published, currentUserId } = program;
    prepare(program);
    const halfway = watch(auth.loginRegisteredUser(ann));
    const next = watch(auth.loginRegisteredUser(bob, transfer));
    if (reason === 'it is left') {
      await pass(18);
      halfway.leave();
    }
    await settle();
    expect(describeOutcome(halfway.outcome)).not.toBe('ann');
    expect(describeOutcome(next.outcome)).toBe('bob');
    expect(server.received).toEqual([
      'POST /auth by nobody',
      ...Array(reason === 'its profile is refused twice' ? 2 : 1).fill('GET /user by ann'),
      'POST /auth by guest-1',
      'GET /user by bob',
    ]);
    expect(published).toHaveLength(1);
    expect(await currentUserId()).toBe('bob');
  });

  it('is finished although the profile is refused once', async () => {
    const { server, auth } = await start();
    server.refuseNext('GET /user', ErrorNames.AUTHENTICATION, 403);
    expect(await run(auth.loginRegisteredUser(ann))).toBe('ann');
  });

  it('leaves the next program a user with their own token, whenever this one ends', async () => {
    const { server, auth, repository } = await start();
    const before = repository.history.length;
    await run(auth.loginRegisteredUser(ann));
    const users: string[][] = [];
    for (const items of repository.history.slice(before)) {
      const next = createAuthentication(server, { repository: new SlowRepository(items) });
      const shown = await run(next.auth.initIdentity(() => of(undefined)));
      users.push([shown, await run(next.auth.request$({ method: 'GET', url: '/cart' }, {}))]);
    }
    expect(users).toEqual([
      ['guest-2', 'guest-2'],
      ['guest-3', 'guest-3'],
      ['ann', 'ann'],
    ]);
  });

  it.each([
    [1, 'ann', 'ann'],
    [3, 'UnknownResponseError', 'guest-1'],
  ])('asks again for a profile whose response was lost: %d times', async (losses, outcome, userId) => {
    const { server, auth, currentUserId } = await start();
    for (let time = 0; time < losses; time++) server.respondNext('GET /user', lost);
    expect(await run(auth.loginRegisteredUser(ann))).toBe(outcome);
    expect(await currentUserId()).toBe(userId);
  });

  it('leaves no token where there was none', async () => {
    const server = new IdentityServer();
    const { auth, repository } = createAuthentication(server);
    server.refuseNext('GET /user', ErrorNames.NOT_FOUND, 404);
    expect(await run(auth.loginRegisteredUser(ann))).toBe('NotFoundError');
    expect(await run(repository.readIdentityTokens())).toBe('done');
  });

  it('does not end a login that others wait for, nor keep one alive that its user has left', async () => {
    const { server, auth, currentUserId, cart } = await start();
    server.expireTokens();
    const login = watch(auth.loginRegisteredUser(ann));
    const request = watch(cart('GET'));
    await pass(18);
    login.leave();
    await settle();
    expect(describeOutcome(request.outcome)).toBe('guest-2');
    expect(await currentUserId()).toBe('guest-2');
  });
});

describe('a re-authentication', () => {
  it.each<[string, ErrorNames | undefined, string, object | undefined]>([
    ['renews the token', undefined, 'ann', undefined],
    ['ends as a guest', ErrorNames.EXPIRED_PASSWORD_ERROR, 'guest-2', { type: 'expired password' }],
    ['ends as a guest', ErrorNames.ACCOUNT_LOCKED, 'guest-2', { type: 'invalid credentials' }],
    ['ends as a guest', ErrorNames.ACCOUNT_PERMANENTLY_LOCKED, 'guest-2', { type: 'invalid credentials' }],
    ['fails', ErrorNames.SERVICE_UNAVAILABLE, 'ServiceUnavailableError', undefined],
  ])('%s after %s', async (_, refusal, outcome, reasonToChangeIdentity) => {
    const { server, auth, repository, published, currentUserId } = await start();
    await run(auth.loginRegisteredUser(ann));
    await run(repository.writeUserCredentials(ann));
    server.expireTokens();
    published.length = 0;
    const progress: boolean[] = [];
    auth.reauthenticationInProgress$.subscribe((isInProgress) => progress.push(isInProgress));
    if (refusal) server.refuseNext('POST /auth', refusal);

    server.requests.length = 0;
    expect(await run(auth.reAuthenticate())).toBe(outcome);
    expect(server.requests[0]?.headers).toMatchObject({ 'orv-b2c-auth-source': 'system' });
    expect(progress).toEqual([true, false]);
    const isFailed = outcome === 'ServiceUnavailableError';
    expect(published).toEqual(
      isFailed
        ? []
        : [expect.objectContaining({ userId: outcome, isReAuthentication: true, reasonToChangeIdentity })],
    );
    const credentials = watch(repository.readUserCredentials());
    expect(await currentUserId()).toBe(isFailed ? 'ann' : outcome);
    expect(credentials.outcome).toEqual(reasonToChangeIdentity ? undefined : ann);
  });

  it('without credentials ends as a guest', async () => {
    const { server, auth, published } = await start();
    server.expireTokens();
    await run(auth.reAuthenticate());
    expect(published).toMatchObject([
      { userId: 'guest-2', reasonToChangeIdentity: { type: 'expired session' } },
    ]);
  });
});

describe('a logout', () => {
  it('ends with a guest and no credentials, and emits the event', async () => {
    const { server, auth, repository, published, currentUserId } = await start();
    await run(auth.loginRegisteredUser(ann));
    await run(repository.writeUserCredentials(ann));
    server.received.length = published.length = 0;

    expect(await run(auth.logout())).toBe('done');
    expect(server.received).toEqual(['POST /logout by ann', 'POST /auth by nobody']);
    expect(published).toEqual([
      { userId: 'guest-2', userType: 'guest', isReAuthentication: false },
      'logout',
    ]);
    expect(await run(repository.readUserCredentials())).toBe('done');
    expect(await currentUserId()).toBe('guest-2');
  });

  it('succeeds with an expired token too', async () => {
    const { server, auth, published, currentUserId } = await start();
    await run(auth.loginRegisteredUser(ann));
    server.expireTokens();
    expect(await run(auth.logout())).toBe('done');
    expect(published.at(-1)).toBe('logout');
    expect(await currentUserId()).toBe('guest-2');
  });

  it('changes nothing when the server fails', async () => {
    const { server, auth, repository, published, currentUserId } = await start();
    await run(auth.loginRegisteredUser(ann));
    await run(repository.writeUserCredentials(ann));
    published.length = 0;
    server.refuseNext('POST /logout', ErrorNames.SERVICE_UNAVAILABLE, 503);
    expect(await run(auth.logout())).toBe('ServiceUnavailableError');
    expect(published).toEqual([]);
    expect(await run(repository.readUserCredentials())).not.toBe('done');
    expect(await currentUserId()).toBe('ann');
  });

  it('ends with a failed step; once the user is forgotten, the next guest is not an expired session', async () => {
    const { server, auth, published, currentUserId, cart } = await start();
    await run(auth.loginRegisteredUser(ann));
    published.length = 0;
    server.refuseNext('POST /auth', ErrorNames.SERVICE_UNAVAILABLE);
    expect(await run(auth.logout())).toBe('ServiceUnavailableError');
    expect(published).toEqual([]);
    expect(await run(auth.forgetUser())).toBe('done');
    expect(published).toEqual([undefined, 'logout']);

    expect(await run(cart('GET'))).toBe('guest-2');
    expect(published.at(-1)).toEqual({ userId: 'guest-2', userType: 'guest', isReAuthentication: false });
    expect(await currentUserId()).toBe('guest-2');

    await run(auth.loginRegisteredUser(ann));
    server.expireTokens();
    await run(auth.reAuthenticate());
    expect(published.at(-1)).toMatchObject({ reasonToChangeIdentity: { type: 'expired session' } });
  });

  it("on this device only ends the former user's requests, too", async () => {
    const { server, auth, currentUserId, cart } = await start();
    server.travelTime = () => 50;
    const request = watch(cart('GET'));
    await pass(20);
    expect(await run(auth.forgetUser())).toBe('done');
    expect(describeOutcome(request.outcome)).toBe('CancelError');
    expect(await currentUserId()).toBeUndefined();
  });
});

it.each([
  [transfer, 'guest-1'],
  [{}, 'nobody'],
])('creates an account and logs in to it: %j', async (options, sender) => {
  const { server, auth, currentUserId } = await start();
  const request: CreateUserProfileRequest = {
    logonId: ann.email,
    logonPassword: ann.password,
    firstName: 'Ann',
    lastName: 'Lee',
    phone: '4805550100',
    receiveEmailPreference: false,
    receiveSMSPreference: false,
    addressLine1: '',
    city: '',
    state: '',
    zipCode: '',
    country: '',
    addressLine2: '',
  };
  expect(await run(auth.createUserProfile(request, options))).toBe('ann');
  expect(server.received).toEqual([`POST /user by ${sender}`, `POST /auth by ${sender}`, 'GET /user by ann']);
  const { addressLine1, city, state, zipCode, country, ...sent } = request;
  expect(server.requests.at(-3)?.data).toEqual(sent);
  expect(await currentUserId()).toBe('ann');
});

it.each([
  ['an account that was created without a response', lost, undefined, 'ann', 1],
  ['one that was not created after all', lost, ErrorNames.BAD_REQUEST, 'UnknownResponseError', 1],
  [
    'none that the server refused',
    { status: 500, data: { name: 'BadStateError' } },
    undefined,
    'BadStateError',
    0,
  ],
])('tries to log in to %s', async (_, response, refusal, outcome, logins) => {
  const { server, auth } = await start();
  server.respondNext('POST /user', response);
  if (refusal) server.refuseNext('POST /auth', refusal);
  const request = { logonId: ann.email, logonPassword: ann.password } as CreateUserProfileRequest;
  expect(await run(auth.createUserProfile(request, transfer))).toBe(outcome);
  expect(server.received.filter((received) => received.startsWith('POST /auth'))).toHaveLength(logins);
});

describe('a call that gets no response', () => {
  const priced = ({ auth }: Awaited<ReturnType<typeof start>>) =>
    auth.request$({ method: 'GET', url: '/prices' }, { authentication: 'required' });

  /** Sends requests of which one never arrives: the first, or the one after so many others. */
  async function hang(send: typeof priced | (typeof operations)[Operation], others = 0) {
    const program = await start();
    const travelTime = jest.fn(() => 5);
    for (let time = 0; time < 2 * others; time++) travelTime.mockReturnValueOnce(5);
    program.server.travelTime = travelTime.mockReturnValueOnce(3_600_000);
    return { program, stuck: watch(send(program)) };
  }

  it.each([
    ['/auth', 0, operations.ann, operations.bob, 'bob'],
    ['/auth with the current token', 0, operations.annWithState, operations.bob, 'bob'],
    ['/logout', 0, operations.logout, operations.bob, 'bob'],
    ['/user/pricingState', 0, priced, priced, 'guest-1'],
  ])('to %s fails after 30 s and blocks nothing', async (_, others, send, sendNext, user) => {
    const { program, stuck } = await hang(send, others);
    await pass(29_900);
    expect(stuck.outcome).toBe('pending');
    await pass(200);
    expect(stuck.outcome).toMatchObject({ name: 'UnknownResponseError', status: -1 });
    expect(await run(sendNext(program))).toBe(user);
  });

  it('to anything else fails after a minute', async () => {
    const { stuck } = await hang(operations.order);
    await pass(59_900);
    expect(stuck.outcome).toBe('pending');
    await pass(200);
    expect(stuck.outcome).toMatchObject({ name: 'UnknownResponseError', status: -1 });
  });
});

describe('a login by code', () => {
  async function redeem({ transferUserState = true } = {}) {
    const program = await start();
    const { server, auth } = program;
    const url = 'POST /user/challengeResponse/a%252Fb';
    server.respondNext(url, { data: { userId: 'ann', ...server.issueToken('ann') } });
    const redeemed = watch(
      auth.loginUsingCode({ logonId: 'ann@example.com', validationCode: '123' }, transferUserState, 'a%2Fb'),
    );
    await settle();
    const outcome = redeemed.outcome as {
      newSDK: { auth: typeof auth };
      login: () => ReturnType<typeof auth.loginGuest>;
    };
    return { ...program, ...outcome };
  }

  it.each([true, false])(
    'lets another client act for the account first; state carried over: %s',
    async (transferUserState) => {
      const { server, newSDK, published, login, repository, currentUserId } = await redeem({
        transferUserState,
      });
      expect(server.received).toEqual([
        `POST /user/challengeResponse/a%252Fb by ${transferUserState ? 'guest-1' : 'nobody'}`,
      ]);
      expect(await firstValueFrom(newSDK.auth.identity$)).toMatchObject({
        userId: 'ann',
        userType: 'registered',
      });
      expect(await run(newSDK.auth.request$({ method: 'PUT', url: '/password' }, {}))).toBe('ann');
      expect(published).toEqual([]);
      expect(await currentUserId()).toBe('guest-1');

      expect(await run(login())).toBe('ann');
      expect(published).toEqual([{ userId: 'ann', userType: 'registered', isReAuthentication: false }]);
      await run(repository.writeUserProfile({ userId: 'ann', type: UserType.REGISTERED }));
      expect(await currentUserId()).toBe('ann');
    },
  );

  it("lets the watcher expect the account's cart as soon as the code is redeemed", async () => {
    const { server, auth, cartWatcher } = await start();
    const onChange = jest.fn();
    cartWatcher.events.on('unexpected-order-change', onChange);
    cartWatcher.onRequest("guest-1's cart");
    server.respondNext('POST /user/challengeResponse/1', {
      data: { userId: 'ann', ...server.issueToken('ann') },
    });
    await run(auth.loginUsingCode({ logonId: 'ann@example.com', validationCode: '123' }, true, '1'));
    cartWatcher.onRequest("ann's cart");
    expect(onChange).not.toHaveBeenCalled();
  });

  it('can be tried again when it fails', async () => {
    const { server, login } = await redeem();
    server.refuseNext('GET /user', ErrorNames.NOT_FOUND, 404);
    expect(await run(login())).toBe('NotFoundError');
    expect(await run(login())).toBe('ann');
  });
});

it('requests a code as the current user', async () => {
  const { server, auth } = await start();
  const requested = {
    logonId: 'ann@example.com',
    transferMethod: 'call',
    phoneNumber: '00',
    challengeId: '1',
  } as const;
  server.respondNext('POST /user/challengeRequest', { data: requested });
  const code = watch(auth.getLoginCode({ logonId: 'ann@example.com', transferMethod: 'call' }));
  await settle();
  expect(code.outcome).toEqual(requested);
  expect(server.received).toEqual(['POST /user/challengeRequest by guest-1']);
});

it('leaks no password or token in a log or an error', async () => {
  const { server, auth, logger, callback } = await start();
  callback.mockImplementation(() => auth.request$({ method: 'GET', url: '/broken' }, {}));
  server.respondNext('GET /broken', { status: 500, data: 'No JSON' });
  server.refuseNext('GET /user', ErrorNames.AUTHENTICATION, 403);
  const outcomes = [
    auth.loginRegisteredUser(ann),
    auth.loginRegisteredUser(wrong, transfer),
    auth.loginGuest(),
  ].map(watch);
  await settle();
  expect(logger.entries.some(({ error }) => error)).toBe(true);
  const said = JSON.stringify([logger.entries, outcomes]);
  for (const secret of [ann.password, wrong.password, 'token-']) expect(said).not.toContain(secret);
});

/** Returns a seeded generator of numbers from 0 to 1. */
function createRandom(seed: number): () => number {
  let state = seed * 2654435761;
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / 2 ** 32;
  };
}

it.each(Array.from({ length: 40 }, (_, seed) => seed))(
  'the user stays consistent under concurrent operations (%d)',
  async (seed) => {
    const random = createRandom(seed);
    const program = await start();
    const { server, auth, repository, currentUserId } = program;
    server.travelTime = () => Math.ceil(random() * 20);
    repository.accessTime = () => Math.ceil(random() * 20);
    const names = Object.keys(operations) as Operation[];

    const begun = [];
    for (let step = 0; step < 12; step++) {
      const name = names[Math.floor(random() * names.length)] as Operation;
      const watched = watch(operations[name](program));
      begun.push({ name, watched, isLeft: random() < 0.4 });
      await pass(random() * 30);
      if (begun.at(-1)?.isLeft) watched.leave();
      if (random() < 0.1) server.expireTokens();
      if (random() < 0.1) watch(repository.writeUserCredentials(random() < 0.5 ? ann : wrong));
    }
    await settle();

    for (const { name, watched, isLeft } of begun) {
      const outcome = describeOutcome(watched.outcome);
      if (!isLeft) expect(outcome).not.toBe('pending');
      if (name.startsWith('wrong')) expect(['BadRequestError', 'pending']).toContain(outcome);
      if (name.startsWith('ann')) expect(outcome).not.toMatch(/guest|bob/);
    }
    const orders = begun.filter(({ name }) => name === 'order');
    const placed = server.received.filter((request) => /^POST .cart by [^n]/.test(request));
    expect(placed.length).toBeLessThanOrEqual(orders.length);
    // A token that expired on its way is replaced once it isn't new.
    await pass(60_000);
    expect(await run(program.cart('GET'))).toBe(await currentUserId());
    await run(auth.logout());
    expect(await currentUserId()).toMatch(/^guest-/);

    // The program may end at any moment, and the next one must not take the token for another user's.
    for (const { tokens, profile } of repository.history) {
      if (tokens && profile) expect(server.ownerOf(tokens)).toBe(profile.userId);
    }
  },
);
