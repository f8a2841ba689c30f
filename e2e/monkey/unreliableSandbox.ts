import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { commerceApiUrl, websiteUrl } from '../../sandbox/addresses';
import type { JournalEntry } from '../../sandbox/control/JournalEntry';
import type { Rule } from '../../sandbox/control/rules';
import { sandboxControl } from '../../sandbox/control/sandboxControl';
import { createSandbox } from '../../sandbox/createSandbox';
import { outsideServices } from '../../sandbox/hosts/outsideServices';
import { createDice } from './dice';

/** The share of calls that fail, the share that are slow, and how slow. */
const networks = {
  good: { failing: 0, slow: 0, delayMs: [0, 0] },
  flaky: { failing: 0.05, slow: 0.08, delayMs: [500, 2500] },
  slow: { failing: 0.02, slow: 1, delayMs: [150, 1200] },
  down: { failing: 1, slow: 0, delayMs: [0, 0] },
} as const;
export type Network = keyof typeof networks;

type Failure = { how: string; weight: number; action: Rule['action'] };

const unreachable: Failure = { how: 'cut before it ran', weight: 3, action: { type: 'cut' } };
const serverError = { name: 'InternalServerError', message: 'Broken' };
const sessionError = { name: 'AuthenticationError', message: 'The session has ended.' };
const failures: Failure[] = [
  unreachable,
  { how: 'cut after it ran', weight: 4, action: { type: 'cut', midBody: true } },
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
const postedQueries = /recalculateLockAndGetCart|recommendations|eligibility|pricingState|checkExistence/;

export const isChange = (call: JournalEntry) =>
  call.method !== 'GET' && call.url.startsWith(commerceApiUrl) && !postedQueries.test(pathOf(call));

interface Listeners {
  onDisturbance: (call: JournalEntry, kind: 'failed' | 'delayed', how: string) => void;
  /** Gets each call once its response is ready. */
  onCall: (call: JournalEntry) => void;
}

export type UnreliableSandbox = Awaited<ReturnType<typeof startUnreliableSandbox>>;

/** Starts a sandbox whose calls fail, are cut and overtake each other as often as its `network` says. */
export async function startUnreliableSandbox(seed: string, { onDisturbance, onCall }: Listeners) {
  const state = { network: 'good' as Network, calls: [] as JournalEntry[] };
  const responseDelays = new WeakMap<FastifyRequest, number>();
  const callCounts = new Map<string, number>();

  async function disturb(request: FastifyRequest) {
    const call = request.journalEntry;
    const path = pathOf(call);
    if (path === '/log') return; // the monkey reads it
    state.calls.push(call);

    // Each operation has its own dice, so that the order in which parallel calls arrive changes nothing.
    const operation = `${call.method} ${path}`;
    callCounts.set(operation, (callCounts.get(operation) ?? 0) + 1);
    const dice = createDice(seed, operation, callCounts.get(operation) ?? 0);
    const { failing, slow, delayMs } = networks[state.network];

    // Changes are rarer than queries, and their failures are harder to handle.
    if (dice.chance(isChange(call) ? failing * 4 : failing)) {
      const { how, action } =
        state.network === 'down' ? unreachable : dice.pick(failures, ({ weight }) => weight);
      onDisturbance(call, 'failed', how);
      await control.rule({
        method: call.method as Rule['method'],
        host: new URL(call.url).host,
        path,
        action,
      });
    } else if (dice.chance(slow)) {
      // A late request runs out of order. A late response is out of date when it arrives.
      const [ms, part] = [dice.between(delayMs[0], delayMs[1]), dice.pick(['request', 'response'])];
      onDisturbance(call, 'delayed', `${part} ${ms} ms late`);
      if (part === 'request') await wait(ms);
      else responseDelays.set(request, ms);
    }
  }

  const makeUnreliable = (addRoutes: (host: FastifyInstance) => void) => (host: FastifyInstance) => {
    host.addHook('onRequest', disturb);
    host.addHook('onSend', async (request, _reply, payload) => {
      onCall(request.journalEntry);
      if (responseDelays.has(request)) await wait(responseDelays.get(request));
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
  });
}
