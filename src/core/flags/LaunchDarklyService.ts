import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import type { UserProfile } from '@client/contract/customer/user';
import { UserType } from '@client/contract/customer/userEnums';
import { CancelError } from '@client/contract/errors/CancelError';
import { observableFromAsync } from '@client/core/streams/observableFromAsync';
import { restartOrCancelWhen } from '@client/core/streams/restartOrCancelWhen';
import { retryIf } from '@client/core/streams/retryIf';
import {
  catchError,
  concat,
  EMPTY,
  firstValueFrom,
  map,
  Observable,
  of,
  race,
  Subject,
  switchMap,
  timer,
} from 'rxjs';
import { phoneOS } from '@/platform/device/phone';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { createFlagClient, type FlagClient, type FlagContext } from '@/platform/vendors/flagClient';
import { APIClient } from '../api/APIClient';
import { DeviceInfoService } from '../api/DeviceInfoService';
import { logger } from '../api/logger';
import { UserStateRepositoryImpl } from '../api/UserStateRepositoryImpl';
import { isDebugMode } from '../config/isDebugMode';
import { StateStoreHolder } from '../store/StateStoreHolder';
import { getVelmoraProfile } from '../store/velmora';
import { type Flag, type FlagOf, LaunchDarklyFlags } from './LaunchDarklyFlags';

const START_TIMEOUT = 2500;
/** How long the flags wait for a member's loyalty profile. At the start it counts towards `START_TIMEOUT`. */
const LOYALTY_TIMEOUT = 1000;
const MAX_TRACKED_LENGTH = 100;

const logFailedConfiguration = (error: unknown) => logger.error('LaunchDarkly: Could not configure', error);

interface Variation<Value> {
  value: Value;
  /** The index of the value among the flag's variations. */
  variationIndex?: number;
}

/**
 * Switches and settings that the retailer can change without an app release, evaluated for the current user.
 * Every read passes a default, used when the flag service has no value. The default's type determines which
 * flags can be read:
 *
 *     const delay = await LaunchDarklyService.retrieveFlag(LaunchDarklyFlags.ConfigureInAppReviewDelay, 2000);
 *
 * Components use `useFlag` and `useWatchedFlag`.
 */
class FlagService {
  /** Emits each new context that the flags are evaluated for. */
  readonly userContextChangeSubject = new Subject<FlagContext>();

  private client: FlagClient | undefined;
  private startResult: Promise<void> | undefined;
  /** The latest change of the context. Reads wait for it. */
  private identifyResult: Promise<void> = Promise.resolve();
  /** The serialised context that the client started with, until the next change. */
  private startContext: string | undefined;
  /** Counts the users since the stored one, who has the number 0. */
  private latestUser = 0;

  async getUserContext(profile?: UserProfile): Promise<FlagContext> {
    return {
      kind: 'user',
      key: profile?.userId ?? 'default',
      anonymous: profile?.type !== UserType.REGISTERED,
      ...(await this.getCustomAttributes(profile)),
    };
  }

  /** Evaluates the flags for this user. */
  async configure(profile?: UserProfile): Promise<void> {
    const user = ++this.latestUser;
    try {
      await this.apply(await this.getContextInTime(profile, user), user);
    } catch (error) {
      logFailedConfiguration(error);
      throw error;
    }
  }

  /** Evaluates the flags for a user's context, unless another user has come since. The first one starts the client. */
  private async apply(context: FlagContext, user: number): Promise<void> {
    if (!this.startResult) {
      this.startResult = this.init(context);
      return this.startResult;
    }
    const client = await this.ensureInitialisedClient();
    if (user !== this.latestUser) return;
    // A start with a remembered user has already requested these very flags.
    if (JSON.stringify(context) !== this.startContext) this.identifyResult = client.identify(context);
    this.startContext = undefined;
    await this.identifyResult;
    this.userContextChangeSubject.next(context);
  }

  async loadVelmoraProfile(profile?: UserProfile): Promise<VelmoraProfile | undefined> {
    if (!profile?.loyaltyNumber) return undefined;
    const state = StateStoreHolder.store?.getState();
    const stored = state && getVelmoraProfile(state);
    // During an identity change the store may still hold the previous user's profile.
    if (stored?.loyaltyNumber === profile.loyaltyNumber) return stored;
    const isCancelled = (failure: unknown) => failure instanceof CancelError;
    return firstValueFrom(APIClient.velmora.getProfile().pipe(retryIf(isCancelled, 1)));
  }

  async getVelmoraAttributes(profile?: UserProfile) {
    const velmoraProfile = await this.loadVelmoraProfile(profile).catch((error) => {
      logger.warn('Error calculating VL attributes', error);
      return undefined;
    });
    return {
      loyaltyNumber: velmoraProfile?.loyaltyNumber || 'none',
      velmoraTierName: velmoraProfile?.tierName || 'none',
    };
  }

  async getCustomAttributes(profile?: UserProfile) {
    return {
      platform: DeviceInfoService.systemName,
      deviceType: DeviceInfoService.deviceType,
      buildInfo: buildConfig('BUILD') ?? '',
      version: buildConfig('VERSION') ?? '',
      ...(await this.getVelmoraAttributes(profile)),
    };
  }

  /** Sends pending evaluation events to the flag service; never rejects. */
  async flush(): Promise<void> {
    const client = await this.ensureInitialisedClient().catch(() => undefined);
    await client?.flush();
  }

  /** Starts the client. Resolves after `timeout` at the latest; the client then goes on loading. */
  async init(context: FlagContext, timeout = START_TIMEOUT): Promise<void> {
    this.client = await createFlagClient({
      isStreaming: phoneOS !== 'android' && !isDebugMode,
      onError: (error) => logger.warn('LaunchDarkly: The flag client reports an error', error),
    });
    this.startContext = JSON.stringify(context);
    await firstValueFrom(race(this.client.identify(context), timer(timeout)));
  }

  /** Resolves with the value and its variation index. */
  async retrieveVariationDetail<Value>(flag: string, defaultValue: Value): Promise<Variation<Value>> {
    let client: FlagClient;
    try {
      client = await this.ensureInitialisedClient();
      await this.identifyResult;
    } catch {
      return { value: defaultValue };
    }
    const { value, variationIndex, reason } = client.read(flag, defaultValue);
    if (reason?.kind === 'ERROR') {
      logger.warn(`LaunchDarkly: Fallback value is being used for ${flag} flag`, {
        flag,
        value,
        variationIndex,
        reason,
      });
    }
    return { value, variationIndex };
  }

  async retrieveFlag<Value>(flag: FlagOf<Value>, defaultValue: Value): Promise<Value> {
    const { value } = await this.retrieveVariationDetail(flag, defaultValue);
    return value;
  }

  /** Resolves with the analytics text for the flag under evaluation, if there is one. */
  async getFlagStringForTrackingIfAny(): Promise<string | undefined> {
    const client = await this.ensureInitialisedClient();
    await this.identifyResult;
    // The flag is edited by hand, and may lack the list.
    const { flagNames } = await this.retrieveFlag<{ flagNames?: string[] }>(
      LaunchDarklyFlags.ConfigureAnalyticsFlagNames,
      { flagNames: [] },
    );
    const name = flagNames?.[0];
    if (!name) return undefined;

    const values = client.getAll();
    if (Object.keys(values).length === 0) {
      logger.error('LaunchDarkly: getFlagDataForTracking, Fail to capture LDFlags');
      return undefined;
    }
    return this.getValueOrVariationIndex(name, values[name]);
  }

  /** Uses the variation index when the value is an object, or too long to track. */
  async getValueOrVariationIndex(flag: string, value: unknown): Promise<string | undefined> {
    if (['boolean', 'number', 'string'].includes(typeof value)) {
      const text = `${flag} - ${value}`;
      if (text.length <= MAX_TRACKED_LENGTH) return text;
    }
    const { variationIndex } = await this.retrieveVariationDetail(flag, value);
    return variationIndex === undefined ? undefined : `${flag} - ${variationIndex}`;
  }

  retrieveFlag$<Value>(flag: FlagOf<Value>, defaultValue: Value): Observable<Value> {
    return observableFromAsync(() => this.retrieveFlag(flag, defaultValue));
  }

  /**
   * Like `retrieveFlag$`, but waits for the service's response instead of using the last run's cached value.
   */
  retrieveFreshFlag$<Value>(flag: FlagOf<Value>, defaultValue: Value): Observable<Value> {
    return observableFromAsync(async () => {
      try {
        const client = await this.ensureInitialisedClient();
        await this.identifyResult;
        await client.waitForFreshFlags();
      } catch {
        return defaultValue;
      }
      return this.retrieveFlag(flag, defaultValue);
    });
  }

  /** Emits the value, then every change, whether made at the service or caused by a change of user. */
  retrieveAndWatchFlag$<Value>(flag: FlagOf<Value>, defaultValue: Value): Observable<Value> {
    const value$ = this.retrieveFlag$(flag, defaultValue);
    const changes$ = new Observable<void>((subscriber) => {
      const onChange = () => subscriber.next();
      this.addListener(flag, onChange);
      return () => this.removeListener(flag, onChange);
    });
    const userChange$ = this.userContextChangeSubject.pipe(map(() => 'restart' as const));
    return concat(
      value$.pipe(catchError(() => of(defaultValue))),
      changes$.pipe(switchMap(() => value$.pipe(catchError(() => EMPTY)))),
    ).pipe(restartOrCancelWhen(userChange$, true));
  }

  addListener(flag: Flag, onChange: () => void): void {
    this.client?.addListener(flag, onChange);
  }

  removeListener(flag: Flag, onChange: () => void): void {
    this.client?.removeListener(flag, onChange);
  }

  async initWithCurrentUserProfile(): Promise<void> {
    const profile = await firstValueFrom(UserStateRepositoryImpl.readUserProfile()).catch((error) => {
      logger.error('LaunchDarkly: Error reading user profile on start-up', error);
      return undefined;
    });
    const startTime = Date.now();
    const context = await this.getContextInTime(profile, 0);
    await this.init(context, START_TIMEOUT - (Date.now() - startTime));
  }

  /** Returns the user's context, at first without the loyalty attributes if they are slow to load. */
  private async getContextInTime(profile: UserProfile | undefined, user: number): Promise<FlagContext> {
    const loading = this.getUserContext(profile);
    const context = await firstValueFrom(race(loading, timer(LOYALTY_TIMEOUT).pipe(map(() => undefined))));
    if (context) return context;
    loading.then((loaded) => this.apply(loaded, user)).catch(logFailedConfiguration);
    return this.getUserContext(profile && { ...profile, loyaltyNumber: undefined });
  }

  /** Starts the client if it hasn't been started; this is tried only once. */
  async ensureInitialisedClient(): Promise<FlagClient> {
    this.startResult ??= this.initWithCurrentUserProfile();
    await this.startResult;
    if (!this.client) throw new Error('LaunchDarkly: Client is not defined');
    return this.client;
  }

  parseCommaSeparatedString(text: string): string[] {
    const list = text.trim();
    return list ? list.split(',').map((piece) => piece.trim()) : [];
  }
}

export const LaunchDarklyService = new FlagService();
