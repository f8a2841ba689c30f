import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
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
   * Evaluates the flags for another context. Resolves at once if flags are cached for it, else when they arrive or after
   * five seconds. Flags that arrive later are announced like any change.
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

const silent = () => {};

/** Loads the service's SDK. The client has no flags before its first `identify`. */
export async function createFlagClient({ isStreaming, onError }: FlagClientOptions): Promise<FlagClient> {
  const { AutoEnvAttributes, ReactNativeLDClient } = await loadFlagSdk();
  const url = buildConfig('LAUNCH_DARKLY_URL') || undefined;
  const client = new ReactNativeLDClient(
    buildConfig('LAUNCH_DARKLY_MOBILE_KEY') ?? '',
    AutoEnvAttributes.Disabled,
    {
      initialConnectionMode: isStreaming ? 'streaming' : 'polling',
      withReasons: true,
      diagnosticOptOut: true, // a request at each start, about the SDK itself
      // The SDK's own log would identify the user.
      logger: { debug: silent, info: silent, warn: silent, error: silent },
      ...(url && { baseUri: url, streamUri: url, eventsUri: url }),
    },
  );
  client.on('error', (_context: unknown, error: Error) => onError(error));
  const isFresh$ = new BehaviorSubject(false);
  client.on('dataSourceStatus', ({ state }: { state: string }) => isFresh$.next(state === 'VALID'));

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
      const result = await client.identifyResult(context);
      if (result.status === 'error') throw result.error;
    },
    async waitForFreshFlags() {
      await firstValueFrom(isFresh$.pipe(filter(Boolean)));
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
