import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { VelmoraTierName } from '@client/contract/customer/loyaltyEnums';
import { UserType } from '@client/contract/customer/userEnums';
import { CancelError } from '@client/contract/errors/CancelError';
import { expectLogged, loggedMessages } from '@test/log';
import { startStore } from '@test/startStore';
import { defer, firstValueFrom, map, of, throwError, timer } from 'rxjs';
import { createFlagClient, type FlagClient, type FlagContext } from '@/platform/vendors/flagClient';
import { APIClient } from '../api/APIClient';
import { DeviceInfoService } from '../api/DeviceInfoService';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { actions as velmora } from '../store/velmora';
import { LaunchDarklyFlags } from './LaunchDarklyFlags';
import { LaunchDarklyService } from './LaunchDarklyService';

/** A fake flag client: it has values per user and notifies listeners of changes. */
class ScriptedFlagClient implements FlagClient {
  values: Record<string, unknown> = {};
  contexts: FlagContext[] = [];
  identify = jest.fn(async (context: FlagContext) => void this.contexts.push(context));
  waitForFreshFlags = jest.fn(async () => {});
  flush = jest.fn(async () => {});
  readonly listeners = new Map<string, Set<() => void>>();

  read<Value>(flag: string, defaultValue: Value) {
    const value = this.values[flag];
    return value !== undefined && typeof value === typeof defaultValue
      ? { value: value as Value, variationIndex: 3, reason: { kind: 'FALLTHROUGH' } }
      : { value: defaultValue, reason: { kind: 'ERROR' } };
  }
  getAll = () => this.values;
  addListener = (flag: string, onChange: () => void) =>
    void this.listeners.set(flag, new Set(this.listeners.get(flag)).add(onChange));
  removeListener = (flag: string, onChange: () => void) => void this.listeners.get(flag)?.delete(onChange);

  change(flag: string, value: unknown) {
    this.values[flag] = value;
    for (const onChange of this.listeners.get(flag) ?? []) onChange();
  }
}

jest.mock('@/platform/vendors/flagClient', () => ({ createFlagClient: jest.fn() }));
jest.mock('../api/APIClient', () => ({ APIClient: { velmora: { getProfile: jest.fn() } } }));

const createClient = jest.mocked(createFlagClient);
const fetchLoyalty = jest.mocked(APIClient.velmora.getProfile);

const guest = { userId: '1', type: UserType.GUEST };
const member = { userId: '2', type: UserType.REGISTERED, loyaltyNumber: '77' };
const loyalty = { loyaltyNumber: '77', tierName: VelmoraTierName.ELITE } as VelmoraProfile;

let client: ScriptedFlagClient;
let service: typeof LaunchDarklyService;

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  jest.spyOn(UserStateRepositoryImpl, 'readUserProfile').mockReturnValue(of(undefined));
  fetchLoyalty.mockReturnValue(of(loyalty));
  client = new ScriptedFlagClient();
  createClient.mockResolvedValue(client);
  service = new (LaunchDarklyService.constructor as new () => typeof LaunchDarklyService)();
});

const { EnableACESFitment, ConfigureInAppReviewDelay, MinVersion } = LaunchDarklyFlags;

describe('whom the flags are evaluated for', () => {
  it('is nobody in particular without a stored profile', async () => {
    await service.retrieveFlag(EnableACESFitment, false);
    expect(Object.entries(client.contexts[0] ?? {})).toEqual([
      ['kind', 'user'],
      ['key', 'default'],
      ['anonymous', true],
      ['platform', DeviceInfoService.systemName],
      ['deviceType', 'Mobile'],
      ['buildInfo', 'sandbox'],
      ['version', expect.any(String)],
      ['loyaltyNumber', 'none'],
      ['velmoraTierName', 'none'],
    ]);
    expect(createClient).toHaveBeenCalledWith(expect.objectContaining({ isStreaming: false }));
  });

  it('is the member with their own loyalty profile', async () => {
    const expected = { key: '2', anonymous: false, loyaltyNumber: '77', velmoraTierName: 'Elite' };
    const store = startStore();
    // The store still holds the previous member's profile.
    store.dispatch(
      velmora.fetchMemberProfile.success({ ...loyalty, loyaltyNumber: '55', tierName: VelmoraTierName.CLUB }),
    );
    expect(await service.getUserContext(member)).toMatchObject(expected);
    store.dispatch(velmora.fetchMemberProfile.success(loyalty));
    expect(await service.getUserContext(member)).toMatchObject(expected);
    expect(fetchLoyalty).toHaveBeenCalledTimes(1);
  });

  it.each([
    ['a cancelled call is repeated once', [new CancelError('')], '77'],
    ['a second one is not', [new CancelError(''), new CancelError('')], 'none'],
    ['nor is any other failure', [new Error('broken')], 'none'],
  ])('%s', async (_, failures, loyaltyNumber) => {
    startStore();
    fetchLoyalty.mockReturnValue(
      defer(() => (failures.length > 0 ? throwError(() => failures.shift()) : of(loyalty))),
    );
    expect(await service.getUserContext(member)).toMatchObject({ loyaltyNumber });
  });

  it('has one client, whenever the first read meets the first user', async () => {
    for (let pause = 0; pause < 20; pause++) {
      createClient.mockClear();
      service = new (LaunchDarklyService.constructor as new () => typeof LaunchDarklyService)();
      const configuring = service.configure(guest);
      for (let step = 0; step < pause; step++) await undefined;
      await Promise.all([configuring, service.retrieveFlag(EnableACESFitment, false)]);
      expect(createClient).toHaveBeenCalledTimes(1);
    }
  });

  it('is the latest user, whatever became of the one before', async () => {
    await service.configure(guest);
    const contexts: unknown[] = [];
    service.userContextChangeSubject.subscribe(({ key }) => contexts.push(key));
    client.identify.mockRejectedValueOnce(new Error('broken'));
    await expect(service.configure(member)).rejects.toThrow('broken');
    fetchLoyalty.mockReturnValueOnce(timer(500).pipe(map(() => loyalty)));
    const slow = service.configure(member);
    await service.configure(guest);
    await jest.advanceTimersByTimeAsync(500);
    await slow;
    expect(client.identify.mock.calls.map(([{ key }]) => key)).toEqual(['1', '2', '1']);
    expect(contexts).toEqual(['1']);
    expectLogged('error', 'LaunchDarkly: Could not configure', { error: new Error('broken') });
  });
});

describe('a member whose loyalty profile is not stored', () => {
  const loadLoyaltyIn = (time: number) => fetchLoyalty.mockReturnValue(timer(time).pipe(map(() => loyalty)));
  const identified = () => client.contexts.map((c) => `${c.key} ${c.loyaltyNumber} ${c.velmoraTierName}`);

  beforeEach(() => {
    startStore();
    jest.mocked(UserStateRepositoryImpl.readUserProfile).mockReturnValue(of(member));
  });

  it.each([
    [800, ['2 77 Elite']],
    [12_000, ['2 none none', '2 77 Elite']],
  ])('starts within 2.5 seconds when it takes %d ms', async (time, contexts) => {
    loadLoyaltyIn(time);
    client.identify.mockImplementationOnce((context) => new Promise(() => client.contexts.push(context)));
    const onValue = jest.fn();
    service.retrieveAndWatchFlag$(EnableACESFitment, false).subscribe(onValue);
    await jest.advanceTimersByTimeAsync(2500);
    expect(onValue).toHaveBeenCalledTimes(1);
    await jest.advanceTimersByTimeAsync(12_000);
    expect(identified()).toEqual(contexts);
    expect(onValue).toHaveBeenCalledTimes(contexts.length);
  });

  it('requests the flags once when the same member is then signed in', async () => {
    fetchLoyalty.mockReturnValue(of(loyalty));
    await service.retrieveFlag(EnableACESFitment, false);
    for (const profile of [member, guest, member]) await service.configure(profile);
    expect(identified()).toEqual(['2 77 Elite', '1 none none', '2 77 Elite']);
  });

  it.each([
    ['is identified again when it arrives', [member], ['2 none none', '2 77 Elite']],
    ['neither holds up nor replaces the next user', [member, { ...guest, userId: '3' }], ['3 none none']],
  ])('signs in without it, and %s', async (_, profiles, contexts) => {
    await service.configure(guest);
    client.contexts = [];
    loadLoyaltyIn(12_000);
    for (const profile of profiles) void service.configure(profile);
    await jest.advanceTimersByTimeAsync(1000);
    expect(identified()).toEqual(contexts.slice(0, 1));
    await jest.advanceTimersByTimeAsync(12_000);
    expect(identified()).toEqual(contexts);
  });

  it('does not bring the member back after a logout', async () => {
    loadLoyaltyIn(12_000);
    void service.retrieveFlag(EnableACESFitment, false);
    await jest.advanceTimersByTimeAsync(2500);
    await service.configure(guest);
    await jest.advanceTimersByTimeAsync(12_000);
    expect(identified()).toEqual(['2 none none', '1 none none']);
  });
});

describe('a read', () => {
  it('takes cached flags at once, unless it asks for fresh ones', async () => {
    client.values = { [ConfigureInAppReviewDelay]: 1 };
    client.waitForFreshFlags.mockImplementation(async () => {
      await firstValueFrom(timer(4000));
      client.values = { [ConfigureInAppReviewDelay]: 2 };
    });
    const fresh = firstValueFrom(service.retrieveFreshFlag$(ConfigureInAppReviewDelay, 0));
    expect(await service.retrieveFlag(ConfigureInAppReviewDelay, 0)).toBe(1);
    await jest.advanceTimersByTimeAsync(4000);
    expect(await fresh).toBe(2);
  });

  it("takes values of the default's type, and says when it falls back", async () => {
    client.values = { [EnableACESFitment]: true, [ConfigureInAppReviewDelay]: 500, [MinVersion]: 3 };
    expect(await service.retrieveFlag(EnableACESFitment, false)).toBe(true);
    expect(await service.retrieveVariationDetail(ConfigureInAppReviewDelay, 2000)).toEqual({
      value: 500,
      variationIndex: 3,
    });
    expect(loggedMessages('warn')).toEqual([]);
    expect(await service.retrieveFlag(MinVersion, '0.0.0')).toBe('0.0.0');
    expect(loggedMessages('warn')[0]).toBe(
      `LaunchDarkly: Fallback value is being used for ${MinVersion} flag`,
    );
  });

  it('waits 2.5 seconds for the flag service and then takes what there is', async () => {
    client.identify.mockReturnValue(new Promise(() => {}));
    client.values = { [ConfigureInAppReviewDelay]: 700 };
    const onValue = jest.fn();
    void service.retrieveFlag(ConfigureInAppReviewDelay, 2000).then(onValue);
    await jest.advanceTimersByTimeAsync(2499);
    expect(onValue).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1);
    expect(onValue).toHaveBeenCalledWith(700);
  });

  it('returns the default when the service rejects the app, and tries only once', async () => {
    client.identify.mockRejectedValue(new Error('Unknown key'));
    client.values = { [EnableACESFitment]: true };
    for (const _ of [1, 2]) expect(await service.retrieveFlag(EnableACESFitment, false)).toBe(false);
    await service.flush();
    expect(client.flush).not.toHaveBeenCalled();
    await expect(service.configure(guest)).rejects.toThrow('Unknown key');
    expect(createClient).toHaveBeenCalledTimes(1);
  });
});

it('follows a watched flag through changes at the service and of the user', async () => {
  client.values = { [EnableACESFitment]: false };
  const values: boolean[] = [];
  const settle = () => jest.advanceTimersByTimeAsync(0);
  const subscription = service
    .retrieveAndWatchFlag$(EnableACESFitment, false)
    .subscribe((value) => values.push(value));
  await settle();
  client.change(EnableACESFitment, true);
  await settle();
  expect(values).toEqual([false, true]);

  client.values = { [EnableACESFitment]: false };
  await service.configure(guest);
  await settle();
  expect(values).toEqual([false, true, false]);
  expect(client.listeners.get(EnableACESFitment)?.size).toBe(1);
  subscription.unsubscribe();
  expect(client.listeners.get(EnableACESFitment)?.size).toBe(0);
});

describe('the text for analytics', () => {
  const name = 'a-flag';
  const read = (value?: unknown, flag: object = { flagNames: [name] }) => {
    client.values = { [LaunchDarklyFlags.ConfigureAnalyticsFlagNames]: flag, [name]: value };
    return service.getFlagStringForTrackingIfAny();
  };

  it.each([
    [true, 'a-flag - true'],
    ['x'.repeat(91), `a-flag - ${'x'.repeat(91)}`],
    ['x'.repeat(92), 'a-flag - 3'],
    [{ slides: [] }, 'a-flag - 3'],
    [undefined, undefined],
  ])('reports the value or its variation: %j', async (value, text) => {
    expect(await read(value)).toBe(text);
  });

  it('is missing when no flag is being evaluated or none arrived', async () => {
    for (const flag of [{ flagNames: [] }, {}]) expect(await read(true, flag)).toBeUndefined();
    jest.spyOn(client, 'getAll').mockReturnValue({});
    expect(await read(true)).toBeUndefined();
    expect(loggedMessages('error')).toEqual([
      'LaunchDarkly: getFlagDataForTracking, Fail to capture LDFlags',
    ]);
  });
});

it.each([
  [' amex, visa ,,jcb ', ['amex', 'visa', '', 'jcb']],
  ['  ', []],
])('splits %j', (text, pieces) => {
  expect(service.parseCommaSeparatedString(text)).toEqual(pieces);
});
