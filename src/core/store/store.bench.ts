import { persistStore } from 'redux-persist';
import { actions as appLifecycle } from './appLifecycle';
import { actions as cart } from './cart';
import { createAppStateStore } from './createAppStateStore';
import { actions as garage } from './garage';
import type { AppAction } from './RootState';
import { fillingActions } from './storeFixture';

// Measures a dispatch for a user with 20 vehicles, 50 saved products and 60 cart lines, and the cost of
// persisting the change afterwards, between two frames.

let written = 0;
const texts = new Map<string, string>();
const storage = {
  getItem: async (key: string) => texts.get(key) ?? null,
  setItem: async (key: string, text: string) => {
    written += text.length;
    texts.set(key, text);
  },
  removeItem: async (key: string) => void texts.delete(key),
};

const store = createAppStateStore({ plain: storage, secure: storage });

/** Each creates the action for one round; odd rounds change the state that even rounds leave. */
const dispatched: Record<string, (round: number) => AppAction> = {
  'concerns no slice': () => appLifecycle.registerFirstLaunch(),
  'a flag': (round) => (round % 2 ? appLifecycle.showSplash() : appLifecycle.hideSplash()),
  'a vehicle of 20': (round) => garage.updateACESProps({ vehicleId: '7', specLink: `spec-${round}` }),
  'a cart of 60 lines': () => {
    const { partialOrderItems, freeShippingThreshold } = store.getState().cart;
    return cart.updateCartState({
      partialOrderItems: structuredClone(partialOrderItems),
      freeShippingThreshold,
    });
  },
};

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1] ?? Number.NaN;

async function main() {
  const persistor = persistStore(store);
  await new Promise<void>((resolve) => {
    persistor.subscribe(() => persistor.getState().bootstrapped && resolve());
  });
  for (const action of fillingActions) store.dispatch(action);
  await persistor.flush();

  const table: Record<string, object> = {};
  for (const [name, createAction] of Object.entries(dispatched)) {
    const dispatching: number[] = [];
    const storing: number[] = [];
    written = 0;
    const rounds = 3000;
    for (let round = 0; round < rounds; round++) {
      const action = createAction(round);
      const start = performance.now();
      store.dispatch(action);
      const end = performance.now();
      await persistor.flush();
      dispatching.push((end - start) * 1000);
      storing.push((performance.now() - end) * 1000);
    }
    table[name] = {
      'dispatch (µs)': Math.round(median(dispatching)),
      'storing (µs)': Math.round(median(storing)),
      'stored (bytes)': Math.round(written / rounds),
    };
  }
  // biome-ignore lint/suspicious/noConsole: this is what a benchmark is for.
  console.table(table);
  // The persistence leaves timers behind.
  process.exit();
}

void main();
