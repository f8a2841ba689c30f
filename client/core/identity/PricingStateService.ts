import { firstValueFrom, type Observable, Subject } from 'rxjs';
import type {
  InitPricingStateRequest,
  InitPricingStateResult,
  PricingStateInfo,
  PricingStateUpdateStatus,
} from '../../contract/commerce/pricingState';
import { AuthenticationError } from '../../contract/errors/typedErrors';
import type { Coordinates } from '../../contract/vehicles/vehicle';
import { SyncReuseRunner } from '../streams/SyncReuseRunner';
import { readJwt } from '../util/readJwt';
import type { AuthInterface } from './AuthInterface';
import type { LoginResult } from './LoginResult';
import type { PricingStateStorage } from './PricingStateStorage';
import { BLOCKING_CALL_TIME_LIMIT } from './timeLimit';

const LOCATION_LIFETIME_SECONDS = 65 * 60;
const MAX_REAUTHENTICATIONS = 1;

/** What the service needs from the strategy that owns it. */
export interface PricingStateAuth extends Pick<AuthInterface, 'request$'> {
  canReauthenticate(): boolean;
  reAuthenticate(): Observable<LoginResult> | Observable<void>;
}

export interface PricingStateUpdate {
  status: PricingStateUpdateStatus;
  info: PricingStateInfo;
}

interface EnsureOptions {
  location?: Coordinates;
  /** The store that a link names. */
  referralStore?: string;
  /** Requests a new state when a more precise location or store is available. */
  updateIfSourceIsMorePrecise: boolean;
}

interface EnsureParams extends EnsureOptions {
  /** Whether the state must be that of `currentUserId`. */
  checkUserId: boolean;
  currentUserId?: string;
}

/**
 * Keeps the pricing state token: the server's record of the store whose prices the user sees. Every request
 * carries it. The server issues a new one for a location, a store or a new user.
 */
export class PricingStateService {
  private readonly updateSubject = new Subject<PricingStateUpdate>();
  /** Hot: emits every update. */
  readonly pricingStateUpdate$ = this.updateSubject.asObservable();

  private readonly syncRunner = new SyncReuseRunner<InitPricingStateResult>();

  constructor(
    private readonly storage: PricingStateStorage,
    private readonly auth: PricingStateAuth,
  ) {}

  ensureUserHasPricingState(
    currentUserId?: string,
    options: EnsureOptions = { updateIfSourceIsMorePrecise: false },
  ): Promise<InitPricingStateResult> {
    return this.doEnsurePricingState({ ...options, checkUserId: true, currentUserId });
  }

  /** Requests a new state for the location, or only stores the location for the next request. */
  async updateLocation(
    location: Coordinates,
    { updateIfSourceIsMorePrecise }: { updateIfSourceIsMorePrecise: boolean },
  ): Promise<PricingStateUpdateStatus> {
    if (!updateIfSourceIsMorePrecise) {
      await this.rememberLocation(location);
      return 'no-update-needed';
    }
    const params = { location, updateIfSourceIsMorePrecise, checkUserId: false };
    return (await this.doEnsurePricingState(params)).status;
  }

  async setReferralStore(referralStore: string): Promise<PricingStateUpdateStatus> {
    const params = { referralStore, updateIfSourceIsMorePrecise: true, checkUserId: false };
    return (await this.doEnsurePricingState(params)).status;
  }

  getToken(): Promise<string | undefined> {
    return this.storage.get();
  }

  async stateIsInvalidOrExpired(): Promise<boolean> {
    const token = await this.getToken();
    return !token || isStateExpired(parseToken(token));
  }

  private async doEnsurePricingState(
    params: EnsureParams,
    reauthenticationCount = 0,
  ): Promise<InitPricingStateResult> {
    try {
      return await this.syncRunner.run({ forceRun: params.updateIfSourceIsMorePrecise }, () =>
        this.retrieveOrInitPricingState(params),
      );
    } catch (failure) {
      const isWorthAnotherLogin =
        failure instanceof AuthenticationError &&
        this.auth.canReauthenticate() &&
        reauthenticationCount < MAX_REAUTHENTICATIONS;
      if (!isWorthAnotherLogin) throw failure;
    }

    const login = (await firstValueFrom<unknown>(this.auth.reAuthenticate())) as LoginResult | undefined;
    if (!login) throw new Error();
    return this.doEnsurePricingState(
      { ...params, currentUserId: login.profile.userId },
      reauthenticationCount + 1,
    );
  }

  private async retrieveOrInitPricingState({
    checkUserId,
    currentUserId,
    ...options
  }: EnsureParams): Promise<InitPricingStateResult> {
    // Not awaited: losing a location only makes a later state less precise.
    if (options.location) this.rememberLocation(options.location).catch(() => undefined);
    const location = options.location ?? (await this.currentLocation());

    const token = await this.getToken();
    const info = token && parseToken(token);
    const canBeMorePrecise = options.updateIfSourceIsMorePrecise && (location || options.referralStore);
    if (
      info &&
      !isStateExpired(info) &&
      !(checkUserId && info.userId !== currentUserId) &&
      !canBeMorePrecise
    ) {
      return { status: 'no-update-needed', token };
    }

    const result = await this.establishPricingState({ ...options, location });
    const update = { status: result.status, info: parseToken(result.token) };
    await this.storage.set(result.token);
    this.updateSubject.next(update);
    return { status: result.status, token: result.token };
  }

  private async establishPricingState(body: InitPricingStateRequest): Promise<InitPricingStateResult> {
    const response = await firstValueFrom(
      this.auth.request$<InitPricingStateResult>(
        // Undefined fields are omitted from the JSON.
        { method: 'POST', url: '/user/pricingState', data: body, timeLimit: BLOCKING_CALL_TIME_LIMIT },
        {
          authentication: 'not-required',
          pricingState: 'not-required',
          canReauthenticate: false,
          // Others wait for the state, and the next user's requests may be among them.
          retryIfDifferentUser: true,
        },
      ),
    );
    return response.data;
  }

  private async currentLocation(): Promise<Coordinates | undefined> {
    const remembered = await this.storage.getCurrentLocation();
    const isRecent = remembered && Date.now() <= (remembered.timestamp + LOCATION_LIFETIME_SECONDS) * 1000;
    return isRecent ? remembered.coordinates : undefined;
  }

  private rememberLocation(coordinates: Coordinates): Promise<void> {
    return this.storage.setCurrentLocation({ coordinates, timestamp: Math.floor(Date.now() / 1000) });
  }
}

function parseToken(token: string): PricingStateInfo {
  return readJwt<PricingStateInfo>(token);
}

function isStateExpired({ expiresAt }: PricingStateInfo): boolean {
  return expiresAt * 1000 < Date.now();
}
