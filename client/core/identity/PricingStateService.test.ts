import { map, type Observable, of, timer } from 'rxjs';
import { UserType } from '../../contract/customer/userEnums';
import { AuthenticationError, BadCommunicationError } from '../../contract/errors/typedErrors';
import type { HttpConfig } from '../../contract/registry/http';
import { InMemoryPricingStateStorage } from './InMemoryPricingStateStorage';
import { createPricingToken } from './identityFixture';
import type { LoginResult } from './LoginResult';
import { PricingStateService } from './PricingStateService';

const here = { latitude: 33, longitude: -112 };
const there = { latitude: 40, longitude: -74 };

beforeEach(() => jest.useFakeTimers());

/** Creates a service whose server takes 10 ms and returns a token for "user-1", then "user-2", and so on. */
function setUp({ canReauthenticate = true } = {}) {
  const sent: unknown[] = [];
  const failures: unknown[] = [];
  const login: LoginResult = { profile: { userId: 'new', type: UserType.GUEST } };
  const auth = {
    request$: jest.fn((request: HttpConfig): Observable<never> => {
      sent.push(JSON.parse(JSON.stringify(request.data)));
      const data = { status: 'created', token: createPricingToken(`user-${sent.length}`) };
      return timer(10).pipe(
        map(() => {
          if (failures.length > 0) throw failures.shift();
          return { data } as never;
        }),
      );
    }),
    canReauthenticate: () => canReauthenticate,
    reAuthenticate: jest.fn((): Observable<LoginResult> => of(login)),
  };
  const storage = new InMemoryPricingStateStorage();
  const service = new PricingStateService(storage, auth);
  const updates: unknown[] = [];
  service.pricingStateUpdate$.subscribe((update) => updates.push(update));
  return { service, storage, auth, sent, failures, updates };
}

/** Runs all timers and returns the calls' results. */
async function settle<Value>(...calls: Promise<Value>[]) {
  const outcomes = Promise.allSettled(calls);
  await jest.advanceTimersByTimeAsync(100);
  return (await outcomes).map((outcome) => ('value' in outcome ? outcome.value : outcome.reason));
}

describe('requests a state only when it needs one', () => {
  it.each<[string, { userId?: string; expiresIn: number } | undefined, string | undefined, boolean]>([
    ['no token', undefined, 'ann', true],
    ['a token that expired a second ago', { userId: 'ann', expiresIn: -1 }, 'ann', true],
    ['a token that expires in a second', { userId: 'ann', expiresIn: 1 }, 'ann', false],
    ["another user's token", { userId: 'ann', expiresIn: 60 }, 'bob', true],
    ["a user's token, and no user", { userId: 'ann', expiresIn: 60 }, undefined, true],
    ["nobody's token, and no user", { expiresIn: 60 }, undefined, false],
  ])('%s', async (_, stored, userId, isAsked) => {
    const { service, storage, auth, sent, updates } = setUp();
    if (stored) await storage.set(createPricingToken(stored.userId, stored.expiresIn));

    const [result] = await settle(service.ensureUserHasPricingState(userId));
    const status = isAsked ? 'created' : 'no-update-needed';
    expect(result).toEqual({ status, token: await service.getToken() });
    expect(sent).toEqual(isAsked ? [{ updateIfSourceIsMorePrecise: false }] : []);
    expect(updates).toMatchObject(isAsked ? [{ status, info: { userId: 'user-1' } }] : []);
    if (isAsked) {
      expect(auth.request$).toHaveBeenCalledWith(
        expect.objectContaining({ method: 'POST', url: '/user/pricingState' }),
        expect.objectContaining({ pricingState: 'not-required', canReauthenticate: false }),
      );
    }
  });
});

it('sends the last location for 65 minutes', async () => {
  const { service, sent } = setUp();
  jest.setSystemTime(1_700_000_000_000);
  const statuses = await settle(service.updateLocation(here, { updateIfSourceIsMorePrecise: false }));
  expect(statuses).toEqual(['no-update-needed']);
  expect(sent).toEqual([]);

  jest.setSystemTime(1_700_000_000_000 + 65 * 60_000);
  await settle(service.ensureUserHasPricingState('ann'));
  await settle(service.ensureUserHasPricingState('ann'));
  expect(sent).toEqual([
    { updateIfSourceIsMorePrecise: false, location: here },
    { updateIfSourceIsMorePrecise: false },
  ]);
});

it('shares a request, unless a better location or store has arrived since', async () => {
  const { service, sent } = setUp();
  const results = await settle<unknown>(
    service.ensureUserHasPricingState('ann'),
    service.ensureUserHasPricingState('ann'),
    service.updateLocation(there, { updateIfSourceIsMorePrecise: true }),
  );
  expect(results).toEqual([results[1], results[0], 'created']);
  await settle(service.setReferralStore('4711'));
  expect(sent).toEqual([
    { updateIfSourceIsMorePrecise: false },
    { updateIfSourceIsMorePrecise: true, location: there },
    { updateIfSourceIsMorePrecise: true, location: there, referralStore: '4711' },
  ]);
});

describe('a refused request', () => {
  const refused = new AuthenticationError();
  const broken = new BadCommunicationError();

  it.each<[string, unknown[], { canReauthenticate?: boolean }, unknown, number]>([
    ['is sent again after a new login', [refused], {}, { status: 'created' }, 1],
    ['fails the second time', [refused, refused], {}, refused, 1],
    ['fails at once where nobody can log in again', [refused], { canReauthenticate: false }, refused, 0],
    ['fails at once for any other reason', [broken], {}, broken, 0],
  ])('%s', async (_, reasons, options, expected, logins) => {
    const { service, auth, failures, sent } = setUp(options);
    failures.push(...reasons);
    const [result] = await settle<unknown>(service.ensureUserHasPricingState('ann'));
    expect(result).toMatchObject(expected as object);
    expect(auth.reAuthenticate).toHaveBeenCalledTimes(logins);
    expect(sent).toHaveLength(1 + logins);
  });

  it('keeps the old state', async () => {
    const { service, storage, failures, updates } = setUp();
    const token = createPricingToken('ann', -1);
    await storage.set(token);
    failures.push(broken);
    await settle(service.ensureUserHasPricingState('ann'));
    expect(await service.getToken()).toBe(token);
    expect(await service.stateIsInvalidOrExpired()).toBe(true);
    expect(updates).toEqual([]);
  });
});
