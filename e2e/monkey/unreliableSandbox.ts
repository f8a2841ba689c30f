import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { commerceApiUrl, websiteUrl } from '../../sandbox/addresses';
import type { JournalEntry } from '../../sandbox/control/JournalEntry';
import type { Rule } from '../../sandbox/control/rules';
import { sandboxControl } from '../../sandbox/control/sandboxControl';
import { createSandbox } from '../../sandbox/createSandbox';
import { outsideServices } from '../../sandbox/hosts/outsideServices';
import { userByToken } from '../../sandbox/world/users';
import { createDice } from './dice';

/** The share of calls that fail, the share that are slow, and how slow. For changes, all three are raised. */
const networks = {
  good: { failing: 0, slow: 0, delayMs: [0, 0] },
  flaky: { failing: 0.05, slow: 0.08, delayMs: [500, 2500] },
  slow: { failing: 0.02, slow: 1, delayMs: [150, 1200] },
  stalled: { failing: 0, slow: 1, delayMs: [4000, 5000] },
  down: { failing: 1, slow: 0, delayMs: [0, 0] },
} as const;
export type Network = keyof typeof networks;

type Failure = { how: string; weight: number; action: Rule['action'] };
type Disturbance = Failure | { part: 'request' | 'response'; ms: number };

const unreachable: Failure = { how: 'cut before it ran', weight: 3, action: { type: 'cut' } };
const lostResponse: Failure = {
  how: 'cut after it ran',
  weight: 8,
  action: { type: 'cut', midBody: true },
};
const serverError = { name: 'InternalServerError', message: 'Broken' };
const sessionError = { name: 'AuthenticationError', message: 'The session has ended.' };
const failures: Failure[] = [
  unreachable,
  lostResponse,
  { how: '500', weight: 5, action: { type: 'fail', status: 500, body: serverError } },
  {
    how: '502 of a proxy',
    weight: 3,
    action: { type: 'fail', status: 502, body: '<html>Bad Gateway</html>' },
  },
  { how: '429', weight: 2, action: { type: 'tooMany', retryAfter: 1 } },
  // Rare, because it turns a member's visit into a guest's.
  { how: '401', weight: 0.3, action: { type: 'fail', status: 401, body: sessionError } },
];

/** Returns a call's path as rules write it. */
export const pathOf = ({ url }: JournalEntry) =>
  new URL(url).pathname.replace(new URL(commerceApiUrl).pathname, '');

/** Queries that are sent as POST, and are harmless to repeat. */
const postedQueries =
  /recalculateLockAndGetCart|recommendations|eligibility|estimate|pricingState|checkExistence/;

export const isChange = (call: JournalEntry) =>
  call.method !== 'GET' && call.url.startsWith(commerceApiUrl) && !postedQueries.test(pathOf(call));

/** What would be bought or paid twice if it were sent twice. */
const additions = /^\/cart\/(items|paymentInstruction)$/;

/**
 * Changes that the app tells as failed when their response is lost, and what loads the record that they have changed. A
 * sign-in takes over all that the guest had. After a change of the cart, or an order, the app looks at the server.
 */
const toldAsFailed: [RegExp, string][] = [
  [/^\/(auth|user.*vehicle)/i, '/user/vehicles'],
  [/^\/(auth|user.*store)/i, '/user/defaultStoreId'],
  [/^\/(auth|user.*address)/i, '/user/addresses'],
  [/^\/(auth|wallet)/, '/wallet/cards'],
  [/^\/(auth|user|velmora)/, '/user'],
  [/^\/auth/, '/cart/partialItems'],
];

/** What isn't even asked for when the pricing state can't be had. */
const pricedRecords = ['/user', '/user/vehicles', '/cart/partialItems'];

/** Both are at rest once no call has been under way for so long. */
const REST_MS = 800;
/** A call that the app gave up early may never get its response. */
const CALL_LIMIT_MS = 15_000;

interface Listeners {
  onDisturbance: (call: JournalEntry, kind: 'failed' | 'delayed', how: string) => void;
  /** Gets each call once its response is ready. */
  onCall: (call: JournalEntry) => void;
  /** An order has arrived before a change of the cart that was sent earlier. */
  onOvertaken: (change: JournalEntry) => void;
  /** Something was added again whose response was lost, before the app has asked for it or deleted it. */
  onRepeated: (addition: JournalEntry) => void;
}

export type UnreliableSandbox = Awaited<ReturnType<typeof startUnreliableSandbox>>;

/** Starts a sandbox whose calls fail, are cut and overtake each other as often as its `network` says. */
export async function startUnreliableSandbox(seed: string, listeners: Listeners) {
  const state = {
    network: 'good' as Network,
    calls: [] as JournalEntry[],
    /** What happens to the next change on any network: it runs seconds late, or its response is lost. */
    nextChange: undefined as 'late' | 'lost' | undefined,
  };
  /** The calls that have no response yet, with the time of their arrival. */
  const underWay = new Map<JournalEntry, number>();
  let lastCallAt = 0;
  let token = '';
  /** By path, whether the last call that loads what is there has failed, or a later change was cut. */
  const failedLoads = new Map<string, boolean>();
  /** Additions whose response was lost, each with its path, until the app reads what is there or deletes it. */
  const unseenAdditions = new Map<string, string>();
  const disturbances = new WeakMap<FastifyRequest, Disturbance>();
  const callCounts = new Map<string, number>();

  function register(call: JournalEntry) {
    state.calls.push(call);
    token = /^Bearer (.+)/.exec(String(call.headers.authorization))?.[1] ?? token;
    if (call.method === 'POST' && pathOf(call) === '/user/orders') {
      const overtaken = [...underWay.keys()].find(
        (other) => isChange(other) && pathOf(other).startsWith('/cart'),
      );
      if (overtaken) listeners.onOvertaken(overtaken);
    }
    underWay.set(call, Date.now());
  }

  /** Decides what happens to a call. */
  function chooseDisturbance(call: JournalEntry): Disturbance | undefined {
    // Each operation has its own dice, so that the order in which parallel calls arrive changes nothing.
    const operation = `${call.method} ${pathOf(call)}`;
    callCounts.set(operation, (callCounts.get(operation) ?? 0) + 1);
    const dice = createDice(seed, operation, callCounts.get(operation) ?? 0);
    const { failing, slow, delayMs } = networks[state.network];
    // Changes are rarer than queries, and their failures are harder to handle.
    const factor = isChange(call) ? 4 : 1;

    // What needs several changes may also break at a later one.
    if (isChange(call) && state.nextChange && dice.chance(0.7)) {
      const isLost = state.nextChange === 'lost';
      state.nextChange = undefined;
      return isLost ? lostResponse : { part: 'request', ms: dice.between(2000, 4000) };
    }
    if (dice.chance(failing * factor))
      return state.network === 'down' ? unreachable : dice.pick(failures, ({ weight }) => weight);
    if (!dice.chance(slow * factor)) return undefined;
    // A late request runs out of order. A late response is out of date when it arrives.
    const ms = dice.between(delayMs[0], delayMs[1]) * (isChange(call) ? 2 : 1);
    return { part: dice.pick(['request', 'response'] as const), ms };
  }

  async function disturb(request: FastifyRequest) {
    const call = request.journalEntry;
    if (pathOf(call) === '/log') return; // the monkey reads it
    register(call);
    const disturbance = chooseDisturbance(call);
    if (!disturbance) return;
    disturbances.set(request, disturbance);
    if ('part' in disturbance) {
      listeners.onDisturbance(call, 'delayed', `${disturbance.part} ${disturbance.ms} ms late`);
      return;
    }
    listeners.onDisturbance(call, 'failed', disturbance.how);
    const [method, path] = [call.method as Rule['method'], pathOf(call)];
    await control.rule({ method, host: new URL(call.url).host, path, action: disturbance.action });
  }

  async function delay(part: 'request' | 'response', request: FastifyRequest) {
    const chosen = disturbances.get(request);
    if (chosen && 'part' in chosen && chosen.part === part) await wait(chosen.ms);
  }

  function watchAdditions(request: FastifyRequest) {
    const call = request.journalEntry;
    if (call.method !== 'POST' || !additions.test(pathOf(call))) return;
    const addition = JSON.stringify([pathOf(call), call.body]);
    if (unseenAdditions.has(addition)) listeners.onRepeated(call);
    if (disturbances.get(request) === lostResponse) unseenAdditions.set(addition, pathOf(call));
  }

  function learnFrom(call: JournalEntry, statusCode: number) {
    const path = pathOf(call);
    const hasFailed = call.status === 'cut' || statusCode >= 400;
    if (!isChange(call)) failedLoads.set(path, hasFailed);
    else if (call.status === 'cut')
      for (const [change, record] of toldAsFailed) if (change.test(path)) failedLoads.set(record, true);
    if (hasFailed && path === '/user/pricingState')
      for (const record of pricedRecords) failedLoads.set(record, true);
    if (hasFailed) return;
    const isSettled = (added: string) =>
      isChange(call) ? call.method === 'DELETE' && added === path : path.startsWith('/cart');
    for (const [addition, added] of unseenAdditions) if (isSettled(added)) unseenAdditions.delete(addition);
  }

  const makeUnreliable = (addRoutes: (host: FastifyInstance) => void) => (host: FastifyInstance) => {
    host.addHook('onRequest', disturb);
    // The request has arrived by now, so it runs even if the app gives up.
    host.addHook('preHandler', async (request) => {
      watchAdditions(request);
      await delay('request', request);
    });
    host.addHook('onSend', async (request, reply, payload) => {
      const call = request.journalEntry;
      listeners.onCall(call);
      await delay('response', request);
      learnFrom(call, reply.statusCode);
      if (underWay.delete(call)) lastCallAt = Date.now();
      return payload;
    });
    addRoutes(host);
  };
  const services = Object.entries(outsideServices).map(([address, addRoutes]) => [
    address,
    // The website serves hundreds of pictures, which would drown the other calls.
    address === websiteUrl ? addRoutes : makeUnreliable(addRoutes),
  ]);

  const server = createSandbox({
    webRoot: 'dist/web',
    preview: process.env.PREVIEW,
    services: Object.fromEntries(services),
  });
  const origin = await server.listen();
  const control = sandboxControl(origin);

  const isAtRest = () => {
    const now = Date.now();
    return now - lastCallAt > REST_MS && [...underWay.values()].every((start) => now - start > CALL_LIMIT_MS);
  };

  return Object.assign(state, {
    origin,
    setFlags: control.setFlags,
    close: server.close,
    /** Does some work on another kind of network. */
    async on<Result>(network: Network, work: () => Promise<Result>) {
      const usual = state.network;
      state.network = network;
      return work().finally(() => {
        state.network = usual;
      });
    },
    isAtRest,
    /** Whether the app still waits for the response to a change. */
    isChanging: () => [...underWay.keys()].some(isChange),
    /** Waits until the app and the server are at rest. Returns false if they keep on talking. */
    async rest() {
      for (const deadline = Date.now() + CALL_LIMIT_MS; Date.now() < deadline; await wait(100)) {
        if (isAtRest()) return true;
      }
      return false;
    },
    /** What the server holds of whoever the app last called for. */
    findUser: () => ({ world: server.world, user: userByToken(server.world, token) }),
    /** Whether the app knows no better, because the last call for what is there has failed. */
    hasFailedToLoad: (paths: RegExp) =>
      [...failedLoads].some(([path, hasFailed]) => hasFailed && paths.test(path)),
  });
}
