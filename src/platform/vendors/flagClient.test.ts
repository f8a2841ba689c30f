import { AppState, type AppStateStatus } from 'react-native';
import { createFlagClient } from './flagClient';

// The real SDK: what it does when the app is left is the point.
jest.mock('@launchdarkly/react-native-client-sdk', () =>
  jest.requireActual('@launchdarkly/react-native-client-sdk'),
);
const mockStorage = new Map<string, string>();
const mockDelay = () => new Promise((resolve) => setTimeout(resolve, 5));
jest.mock('@react-native-async-storage/async-storage', () => ({
  __esModule: true,
  default: {
    getItem: (key: string) => mockDelay().then(() => mockStorage.get(key) ?? null),
    setItem: (key: string, value: string) => mockDelay().then(() => void mockStorage.set(key, value)),
    removeItem: (key: string) => mockDelay().then(() => void mockStorage.delete(key)),
  },
}));

const { XMLHttpRequest } = globalThis;
beforeEach(() => {
  jest.useFakeTimers();
  mockStorage.clear();
  AppState.currentState = 'active';
  jest.mocked(AppState.addEventListener).mockClear();
});
afterEach(() => {
  jest.restoreAllMocks();
  globalThis.XMLHttpRequest = XMLHttpRequest;
});

const toUser = (key: string) => ({ kind: 'user' as const, key, anonymous: true });
const settle = () => jest.advanceTimersByTimeAsync(100);

/** The app enters these states, one after the other. */
async function enter(...states: AppStateStatus[]) {
  for (const state of states) {
    AppState.currentState = state;
    for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
  }
  await settle();
}

/** Each user has a flag that holds their key. */
function holdFlags() {
  let held: { user: string; answer: (status: number) => void }[] = [];
  const events: string[] = [];
  const readUser = (url: string) => {
    const [, user] = /\/(?:contexts|meval)\/([^?]*)/.exec(url) ?? [];
    return user && JSON.parse(Buffer.from(user, 'base64url').toString()).key;
  };
  const writeFlags = (user: string) => JSON.stringify({ who: { value: user, version: 1, variation: 0 } });

  jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    const user = readUser(String(input));
    if (!user) {
      events.push(String(init?.body));
      return { status: 202, headers: new Headers() } as Response;
    }
    const status = await new Promise<number>((answer) => held.push({ user, answer }));
    if (status === 0) throw new Error('Network request failed');
    return { status, headers: new Headers(), text: async () => writeFlags(user) } as Response;
  });

  class Stream {
    static readonly LOADING = 3;
    static readonly DONE = 4;
    readyState = 0;
    status = 0;
    responseText = '';
    private user = '';
    onprogress = () => {};
    onreadystatechange = () => {};
    setRequestHeader() {}
    open(_method: string, url: string) {
      this.user = readUser(url);
    }
    send() {
      held.push({ user: this.user, answer: (status) => this.answer(status) });
    }
    abort() {
      held = held.filter(({ user }) => user !== this.user);
    }
    private answer(status: number) {
      this.status = status;
      this.readyState = status === 200 ? Stream.LOADING : Stream.DONE;
      this.responseText = `event: put\ndata: ${writeFlags(this.user)}\n\n`;
      this.onreadystatechange();
      this.onprogress();
    }
  }
  globalThis.XMLHttpRequest = Stream as never;

  return {
    events,
    /** Answers the open requests, and returns whose flags they asked for. Those with the status 0 are lost. */
    async respond(status = 200) {
      const requests = held;
      held = [];
      for (const { answer } of requests) answer(status);
      await settle();
      return requests.map(({ user }) => user);
    },
  };
}

describe.each([
  { mode: 'polling', isStreaming: false },
  { mode: 'streaming', isStreaming: true },
])('$mode', ({ isStreaming }) => {
  const createClient = () => createFlagClient({ isStreaming, onError: jest.fn() });

  test.each(['is cut off by a permission prompt', 'is lost'])(
    "the next user gets their flags although the first one's request %s",
    async (event) => {
      const { respond } = holdFlags();
      const client = await createClient();
      void client.identify(toUser('guest'));
      await settle();
      if (event === 'is lost') {
        await respond(0);
      } else {
        await enter('background', 'active');
        await respond();
        expect(client.read('who', '').value).toBe('guest');
      }
      void client.identify(toUser('member'));
      await settle();
      await respond();
      expect(client.read('who', '').value).toBe('member');
    },
  );

  test('a return from the background asks for the flags, a glance at the notifications does not', async () => {
    const { respond } = holdFlags();
    AppState.currentState = 'inactive'; // as an iPhone's app starts
    const client = await createClient();
    void client.identify(toUser('guest'));
    await settle();
    expect(await respond()).toEqual(['guest']);
    await enter('active', 'inactive', 'active');
    expect(await respond()).toEqual([]);
    await enter('inactive', 'background', 'active');
    expect(await respond()).toEqual(['guest']);
  });

  test('while the shopper is away, events can be sent, and no timer runs', async () => {
    const { events, respond } = holdFlags();
    const client = await createClient();
    void client.identify(toUser('guest'));
    await settle();
    await respond();
    for (let absences = 0; absences < 3; absences += 1) {
      client.read('who', ''); // an event, which the SDK's own handling would still be sending on the return
      await enter('background', 'active');
      await respond();
    }
    await jest.advanceTimersByTimeAsync(5000);
    expect(jest.getTimerCount()).toBeGreaterThan(0);
    await enter('background');
    expect(jest.getTimerCount()).toBe(0);
    expect(events.join()).not.toContain('who');
    await client.flush();
    expect(events.join()).toContain('who');
  });

  test("a user's cached flags are there at once, and never taken for the next user's", async () => {
    const { respond } = holdFlags();
    void (await createClient()).identify(toUser('returning'));
    await settle();
    await respond();

    const client = await createClient();
    const seen: string[] = [];
    const identify = (key: string) =>
      client.identify(toUser(key)).then(() => seen.push(`${key}: ${client.read('who', '').value}`));
    void identify('returning');
    await settle();
    expect(seen.splice(0)).toEqual(['returning: returning']);

    void identify('new');
    void identify('returning');
    void identify('newer').then(() => identify('newest'));
    await settle();
    expect(seen.splice(0)).toEqual(['returning: returning']);
    await respond();
    expect(seen.splice(0)).toEqual(['new: newer', 'newer: newer']);
    await respond();
    expect(seen).toEqual(['newest: newest']);
  });

  test('a refused app is told so, and a lost request is waited for five seconds', async () => {
    const { respond } = holdFlags();
    const onEnd = jest.fn();
    (await createClient()).identify(toUser('refused')).catch(onEnd);
    await settle();
    await respond(401);
    expect(onEnd).toHaveBeenCalledWith(expect.any(Error));

    onEnd.mockClear();
    void (await createClient()).identify(toUser('offline')).then(onEnd);
    await settle();
    await respond(0);
    await jest.advanceTimersByTimeAsync(4700);
    expect(onEnd).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(200);
    expect(onEnd).toHaveBeenCalled();
  });
});
