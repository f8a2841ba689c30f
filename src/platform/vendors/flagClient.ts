import { AppState } from 'react-native';
import { BehaviorSubject, filter, firstValueFrom, race, Subject, timer } from 'rxjs';
import { buildConfig } from '../runtime/buildConfig';
import { loadFlagSdk } from './loadFlagSdk';

/** The user that the flags are evaluated for. */
export interface FlagContext {
  kind: 'user';
  key: string;
  anonymous: boolean;
  [attribute: string]: string | boolean;
}

interface FlagDetail<Value> {
  value: Value;
  variationIndex?: number;
  /** Its kind is "ERROR" when the default was used because the service had no suitable value. */
  reason?: { kind: string };
}

interface FlagClientOptions {
  /** Flag changes are pushed immediately; otherwise the client polls every few minutes. */
  isStreaming: boolean;
  /** Called for unrecoverable errors after start-up. */
  onError: (error: Error) => void;
}

/** The client of the feature-flag service. */
export interface FlagClient {
  /**
   * Evaluates the flags for another context. Resolves at once if the user's flags are in use or cached, else when they
   * arrive or after five seconds. Flags that arrive later are announced like any change. Rejects if the service refuses
   * the app.
   */
  identify(context: FlagContext): Promise<void>;
  /** Resolves once the flags come from the service and not from the last run's cache; offline, that may be never. */
  waitForFreshFlags(): Promise<void>;
  /** Returns the flag's value only if it has the default's type. */
  read<Value>(flag: string, defaultValue: Value): FlagDetail<Value>;
  getAll(): Record<string, unknown>;
  addListener(flag: string, onChange: () => void): void;
  removeListener(flag: string, onChange: () => void): void;
  /** Sends the pending evaluation events. */
  flush(): Promise<void>;
}

/** How long a user's flags are waited for, in milliseconds. */
const ARRIVAL_TIMEOUT = 5000;

const silent = () => {};

/** Loads the service's SDK. The client has no flags before its first `identify`. */
export async function createFlagClient({ isStreaming, onError }: FlagClientOptions): Promise<FlagClient> {
  const { AutoEnvAttributes, ReactNativeLDClient } = await loadFlagSdk();
  const url = buildConfig('LAUNCH_DARKLY_URL') || undefined;
  const client = new ReactNativeLDClient(
    buildConfig('LAUNCH_DARKLY_MOBILE_KEY') ?? '',
    AutoEnvAttributes.Disabled,
    {
      withReasons: true,
      diagnosticOptOut: true, // a request at each start, about the SDK itself
      // After a short absence, the SDK would start another timer for its events without stopping the last.
      automaticBackgroundHandling: false,
      // The SDK's own log would identify the user.
      logger: { debug: silent, info: silent, warn: silent, error: silent },
      ...(url && { baseUri: url, streamUri: url, eventsUri: url }),
    },
  );
  const error$ = new Subject<Error>();
  client.on('error', (_context: unknown, error: Error) => {
    onError(error);
    error$.next(error);
  });

  const isFresh$ = new BehaviorSubject(false);
  client.on('dataSourceStatus', ({ state }: { state: string }) => isFresh$.next(state === 'VALID'));
  const whenFresh$ = isFresh$.pipe(filter(Boolean));

  /** The key of the user whose flags are in use. Stays the previous user's as long as both have the same flags. */
  let ownerKey: string | undefined;
  client.on('change', ({ key }: FlagContext) => {
    ownerKey = key;
  });

  let pendingUsers = 0;
  const updateConnection = () => {
    const isPaused = pendingUsers > 0 || AppState.currentState === 'background';
    const mode = isStreaming ? 'streaming' : 'polling';
    void client.setConnectionMode(isPaused ? 'offline' : mode);
  };
  AppState.addEventListener('change', updateConnection);

  const readDetail = (flag: string, defaultValue: unknown) => {
    switch (typeof defaultValue) {
      case 'boolean':
        return client.boolVariationDetail(flag, defaultValue);
      case 'number':
        return client.numberVariationDetail(flag, defaultValue);
      case 'string':
        return client.stringVariationDetail(flag, defaultValue);
      default:
        return client.jsonVariationDetail(flag, defaultValue);
    }
  };

  return {
    async identify(context) {
      // Online, the SDK would take no other user before this one's flags have arrived, which they never do if the shopper
      // leaves the app meanwhile. Offline, it only loads the cached flags.
      pendingUsers += 1;
      updateConnection();
      const result = await client.identifyResult(context);
      pendingUsers -= 1;
      updateConnection();
      if (result.status === 'error') throw result.error;
      if (ownerKey === context.key) return;
      const outcome = await firstValueFrom(race(whenFresh$, error$, timer(ARRIVAL_TIMEOUT)));
      if (outcome instanceof Error) throw outcome;
    },
    async waitForFreshFlags() {
      await firstValueFrom(whenFresh$);
    },
    read<Value>(flag: string, defaultValue: Value) {
      const { value, variationIndex, reason } = readDetail(flag, defaultValue);
      return {
        value: value as Value,
        variationIndex: variationIndex ?? undefined,
        reason: reason ?? undefined,
      };
    },
    getAll: () => client.allFlags(),
    addListener: (flag, onChange) => client.on(`change:${flag}`, onChange),
    removeListener: (flag, onChange) => client.off(`change:${flag}`, onChange),
    async flush() {
      await client.flush();
    },
  };
}
