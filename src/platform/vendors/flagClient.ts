import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
import { buildConfig } from '../runtime/buildConfig';
import { loadFlagSdk } from './loadFlagSdk';

/** Whom the flags are evaluated for. */
export interface FlagContext {
  kind: 'user';
  key: string;
  anonymous: boolean;
  [attribute: string]: string | boolean;
}

interface FlagDetail<Value> {
  value: Value;
  variationIndex?: number;
  /** Of the kind "ERROR" when the value is the default, as the service gave none that fits. */
  reason?: { kind: string };
}

interface FlagClientOptions {
  /** Changes of flags arrive at once; otherwise the client asks for them every few minutes. */
  isStreaming: boolean;
  /** Told of what goes wrong after the start and won't mend itself. */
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
  /** Takes a value of the default's type only. */
  read<Value>(flag: string, defaultValue: Value): FlagDetail<Value>;
  getAll(): Record<string, unknown>;
  addListener(flag: string, onChange: () => void): void;
  removeListener(flag: string, onChange: () => void): void;
  /** Sends the records of evaluations that wait for it. */
  flush(): Promise<void>;
}

const silent = () => {};

/** Loads the service's SDK. The client knows no flags before its first `identify`. */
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
      // Its own log would tell who the user is.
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
