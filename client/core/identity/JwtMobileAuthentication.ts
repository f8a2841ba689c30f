import {
  catchError,
  defer,
  finalize,
  firstValueFrom,
  from,
  map,
  type Observable,
  of,
  Subject,
  share,
  switchMap,
  throwError,
} from 'rxjs';
import type {
  ChallengeRequest,
  ChallengeRequested,
  ChallengeResponse,
} from '../../contract/customer/password';
import type {
  CreateUserProfileRequest,
  Identity,
  LoginRequest,
  UserCredentials,
  UserProfile,
} from '../../contract/customer/user';
import { UserType } from '../../contract/customer/userEnums';
import { RiriHttpError } from '../../contract/errors/RiriHttpError';
import { AuthenticationError, ExpiredPasswordError } from '../../contract/errors/typedErrors';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { Api } from '../http/Api';
import type { Logger } from '../logger/Logger';
import type { PerformanceTrackerInterface } from '../logger/PerformanceTrackerInterface';
import { catchAs } from '../streams/catchAs';
import { mapError } from '../streams/mapError';
import { observableFromAsync, type WaitFor } from '../streams/observableFromAsync';
import { PromiseQueue } from '../streams/PromiseQueue';
import { retryIf } from '../streams/retryIf';
import { isEqual } from '../util/isEqual';
import type { AuthRequestOptions } from './AuthInterface';
import { USER_REQUEST } from './AuthService';
import type { CartWatcherService } from './CartWatcherService';
import type { IdentityChangeInfo, IdentityChangeReason } from './IdentityChangeInfo';
import { isLoginError } from './isLoginError';
import { JwtMobileRequests } from './JwtMobileRequests';
import type { LoginResult } from './LoginResult';
import { getAuthRequestId, toLoginRequest } from './loginRequest';
import type { PricingStateStorage } from './PricingStateStorage';
import { retryRead } from './retryRead';
import { BLOCKING_CALL_TIME_LIMIT } from './timeLimit';
import type { UserStateRepository } from './UserStateRepository';
import { withoutEmptyAddress } from './withoutEmptyAddress';

interface TransferOptions {
  /** Send the current identity along, so that the server can carry the guest's cart and garage over. */
  transferUserState?: boolean;
}

interface LoginOptions extends Required<TransferOptions> {
  isReAuthentication: boolean;
  reasonToChangeIdentity?: IdentityChangeReason;
}

/** A login that identical logins may share. */
interface SharedLogin {
  request: LoginRequest;
  result$: Observable<LoginResult>;
}

/** Prepares the program for a new user, who is published after the stream's first value. */
export type OnBeforeIdentityChange = (
  previous: UserProfile | undefined,
  next: UserProfile,
) => Observable<unknown>;

/** What a login by code needs from the second client that it creates, which keeps its own user. */
interface ClientWithIdentity {
  readonly auth: {
    setIdentityChangeInfo(info: IdentityChangeInfo): void;
    getUserStateRepository(): UserStateRepository;
  };
}

const GUEST_LOGIN: LoginRequest = { mode: 'guest' };
const BY_USER = { isReAuthentication: false, transferUserState: false };
const BY_SYSTEM = { isReAuthentication: true, transferUserState: false };

/** For so many milliseconds a token is new. */
const NEW_FOR = 60_000;

const WITHOUT_PRICING = { authentication: 'not-required', pricingState: 'not-required' } as const;

/**
 * Authentication with a token stored on the device. There is always a user: anyone not logged in is a guest.
 *
 * Operations that change the user are queued and run one at a time. Requests made meanwhile use the stored
 * token.
 */
export class JwtMobileAuthentication<NewClient extends ClientWithIdentity> extends JwtMobileRequests {
  private readonly eventsSubject = new Subject<string>();
  readonly events$ = this.eventsSubject.asObservable();

  private readonly reauthenticationInProgressSubject = new Subject<boolean>();
  readonly reauthenticationInProgress$ = this.reauthenticationInProgressSubject.asObservable();

  private onBeforeIdentityChangeCallback: OnBeforeIdentityChange = () => of(undefined);

  /** The last login's token, and when it took effect. */
  private issued: { token: string; time: number } | undefined;

  private readonly turns = new PromiseQueue();
  /** The last queued operation, if it is a login. An identical login joins it. */
  private lastLogin: SharedLogin | undefined;

  constructor(
    api: Api,
    userStateRepository: UserStateRepository,
    pricingStateStorage: PricingStateStorage,
    private readonly createNewClient: () => NewClient,
    private readonly logger: Pick<Logger, 'error'>,
    private readonly performanceTracker: PerformanceTrackerInterface,
    private readonly cartWatcher: Pick<CartWatcherService, 'reset' | 'pause' | 'endOrder'>,
  ) {
    super(api, userStateRepository, pricingStateStorage);
  }

  /**
   * Restores the stored user, or else logs in as a guest. The callback runs before this and every later
   * change of user.
   */
  initIdentity(callback: OnBeforeIdentityChange): Observable<LoginResult> {
    this.onBeforeIdentityChangeCallback = callback;
    const { performanceTracker: tracker, userStateRepository: repository } = this;

    return observableFromAsync(async (waitFor) => {
      const identity = this.idenityChangeInfoSubject.value;
      const profile = await waitFor(
        tracker.observeAndTrack('TokenAuthentication#login#initIdentity#readUserProfile', () =>
          repository.readUserProfile(),
        ),
      );
      if (!profile) {
        await waitFor(
          tracker.observeAndTrack('TokenAuthentication#login#initIdentity#clearUserCredentials', () =>
            repository.clearUserCredentials(),
          ),
        );
        return waitFor(
          tracker.observeAndTrack('TokenAuthentication#initIdentity#loginGuest', () => this.loginGuest()),
        );
      }

      await waitFor(
        tracker.observeAndTrack(
          'TokenAuthentication#login#initIdentity#callOnBeforeIdentityChangeCallback',
          () => this.callOnBeforeIdentityChangeCallback(undefined, profile),
        ),
      );
      // The stored token may have been rejected during the callback, and another user published since.
      if (this.idenityChangeInfoSubject.value === identity) this.publish(profile, BY_USER);
      return { profile: repository.userProfile$.value ?? profile };
    });
  }

  loginGuest(): Observable<LoginResult> {
    return this.login(GUEST_LOGIN, BY_USER);
  }

  loginRegisteredUser(
    credentials: UserCredentials,
    { transferUserState = false }: TransferOptions = {},
  ): Observable<LoginResult> {
    return this.login(toLoginRequest(credentials), { ...BY_USER, transferUserState });
  }

  /** Joins an identical login if nothing has been queued since; otherwise waits for its turn. */
  login(request: LoginRequest, options: LoginOptions): Observable<LoginResult> {
    return defer(() => {
      const { lastLogin } = this;
      if (lastLogin && isEqual(lastLogin.request, request)) return lastLogin.result$;
      const login: SharedLogin = {
        request,
        result$: defer(() =>
          this.inTurn((waitFor) => this.changeIdentity(waitFor, request, options), login),
        ).pipe(
          finalize(() => {
            if (this.lastLogin === login) this.lastLogin = undefined;
          }),
          share(),
        ),
      };
      return login.result$;
    });
  }

  /** Logs out and becomes a new guest. A failure ends it at that step, without the event: see `forgetUser`. */
  logout(): Observable<void> {
    return this.inTurn(async (waitFor) => {
      const headers = await this.step('logout#constructHeaders', () => waitFor(this.constructHeaders()));
      const request: HttpConfig = {
        method: 'POST',
        url: '/logout',
        headers,
        expectJson: false,
        timeLimit: BLOCKING_CALL_TIME_LIMIT,
      };
      await this.step('logout#request', () =>
        waitFor(
          this.unauthenticatedRequest(request).pipe(
            // An expired token means that the server has already logged the user out.
            catchAs(AuthenticationError, undefined),
          ),
        ),
      );
      await this.step('logout#clearUserCredentials', () =>
        waitFor(this.userStateRepository.clearUserCredentials()),
      );
      await this.step('logout#loginGuest', () => this.changeIdentity(waitFor, GUEST_LOGIN, BY_USER));
      this.eventsSubject.next('logout');
    });
  }

  /**
   * Logs out on this device only, for when `logout` has failed. "logout" is emitted, so that nothing cached for the user
   * is shown to the next one.
   */
  forgetUser(): Observable<void> {
    // In turn, because a login that is renewing the user's token would store it again.
    return this.inTurn(async () => {
      try {
        await firstValueFrom(this.userStateRepository.clear());
        this.setIdentityChangeInfo(undefined);
      } finally {
        this.eventsSubject.next('logout');
      }
    });
  }

  /** Stores a profile that was loaded or edited, unless its user has been replaced meanwhile. */
  keepUserProfile(profile: UserProfile): Observable<void> {
    const { userStateRepository: repository } = this;
    return this.inTurn(async () => {
      if (repository.userProfile$.value?.userId !== profile.userId) return;
      await firstValueFrom(repository.writeUserProfile(profile));
    });
  }

  /** Creates the account and logs in to it. */
  createUserProfile(
    request: CreateUserProfileRequest,
    { transferUserState = false }: TransferOptions = {},
  ): Observable<LoginResult> {
    const data = withoutEmptyAddress(request);
    const credentials = { email: request.logonId, password: request.logonPassword };
    return this.requestAccount({ method: 'POST', url: '/user', data }, transferUserState).pipe(
      map(() => undefined),
      // Without an answer the account may exist all the same, and then the login succeeds.
      catchError((failure) => (failure instanceof RiriHttpError ? throwError(() => failure) : of(failure))),
      switchMap((loss) =>
        this.loginRegisteredUser(credentials, { transferUserState }).pipe(
          mapError((failure) => loss ?? failure),
        ),
      ),
    );
  }

  /** Requests a one-time code for the user's phone. */
  getLoginCode(request: ChallengeRequest): Observable<ChallengeRequested> {
    return this.request$<ChallengeRequested>(
      { method: 'POST', url: '/user/challengeRequest', data: request },
      { authentication: 'promote-to-guest', pricingState: 'not-required' },
    ).pipe(map(({ data }) => data));
  }

  /**
   * Redeems a one-time code. `newSDK` acts for the account at once, so that the user can set a new password; `login` then
   * makes the account the user of this client.
   */
  loginUsingCode(
    request: ChallengeResponse,
    transferUserState: boolean,
    challengeId: string,
  ): Observable<{ newSDK: NewClient; login: () => Observable<LoginResult> }> {
    const url = `/user/challengeResponse/${encodeURIComponent(challengeId)}`;

    return this.requestAccount<Identity>({ method: 'POST', url, data: request }, transferUserState).pipe(
      switchMap(async ({ data: { token, userId } }) => {
        const newSDK = this.createNewClient();
        const userType = UserType.REGISTERED;
        newSDK.auth.setIdentityChangeInfo({ userId, userType, isReAuthentication: false });
        const repository = newSDK.auth.getUserStateRepository();
        await firstValueFrom(repository.writeUser({ token }, { userId, type: userType }));
        return { newSDK, login: () => this.loginWithToken(token) };
      }),
    );
  }

  /**
   * Replaces the token, using the stored credentials or else a new guest. If another login succeeds first,
   * its result is used.
   *
   * A new token stays: not every server may know it yet, so the caller only tries again, and another login couldn't cure a
   * lasting refusal.
   */
  reAuthenticate(): Observable<LoginResult> {
    return defer(() => {
      this.reauthenticationInProgressSubject.next(true);
      // The caller may be the callback, which the login is waiting for.
      return this.arriving ? of({ profile: this.arriving.profile }) : this.sharedReAuthentication$;
    }).pipe(finalize(() => this.reauthenticationInProgressSubject.next(false)));
  }

  private readonly sharedReAuthentication$ = defer(() => {
    const { userStateRepository: repository } = this;
    const identity = this.idenityChangeInfoSubject.value;
    return this.inTurn(async (waitFor) => {
      const isReplaced = this.idenityChangeInfoSubject.value !== identity;
      const profile = await waitFor(repository.readUserProfile());
      // Nobody was logged in, so no session has expired.
      if (!profile) return this.changeIdentity(waitFor, GUEST_LOGIN, BY_USER);
      const tokens = await waitFor(repository.readIdentityTokens());
      if (isReplaced || this.isNew(tokens?.token)) return { profile };

      const becomeGuest = (type: IdentityChangeReason['type']) =>
        this.changeIdentity(waitFor, GUEST_LOGIN, { ...BY_SYSTEM, reasonToChangeIdentity: { type } });
      const credentials = await waitFor(repository.readUserCredentials());
      if (!credentials) return becomeGuest('expired session');
      try {
        return await this.changeIdentity(waitFor, toLoginRequest(credentials), BY_SYSTEM);
      } catch (failure) {
        if (!isLoginError(failure)) throw failure;
        await waitFor(repository.clearUserCredentials());
        return becomeGuest(
          failure instanceof ExpiredPasswordError ? 'expired password' : 'invalid credentials',
        );
      }
    });
  }).pipe(share());

  private isNew(token: string | undefined): boolean {
    const { issued } = this;
    // The clock may have been set back.
    return !!issued && issued.token === token && Math.abs(Date.now() - issued.time) < NEW_FOR;
  }

  /** Queues work. After an unsubscribe the work may still clean up, and the next turn waits for that. */
  private inTurn<Result>(
    work: (waitFor: WaitFor) => Promise<Result>,
    login?: SharedLogin,
  ): Observable<Result> {
    return observableFromAsync((waitFor) => {
      this.lastLogin = login;
      return this.turns.enqueue(async () => {
        // Throws if the caller unsubscribed before its turn.
        await waitFor(from(Promise.resolve()));
        return work(waitFor);
      });
    });
  }

  private async changeIdentity(
    waitFor: WaitFor,
    request: LoginRequest,
    options: LoginOptions,
  ): Promise<LoginResult> {
    const previous = await this.step('login#readUserProfile', () =>
      waitFor(this.userStateRepository.readUserProfile()),
    );
    const { token, userId } = await this.step('login#request', () =>
      waitFor(this.requestToken(request, options)),
    );
    const profile = await this.step('login#buildUserProfile', () =>
      waitFor(this.buildUserProfile(request, userId, this.loadNewProfile(token))),
    );
    const prepare$ = this.callOnBeforeIdentityChangeCallback(previous, profile).pipe(
      catchError((failure) => {
        const message = 'onBeforeIdentityChangeCompletedCallback has failed with the following error';
        this.logger.error(message, failure);
        return of(undefined);
      }),
    );
    return this.arrive(waitFor, { token, profile }, options, prepare$);
  }

  private requestToken(
    request: LoginRequest,
    { isReAuthentication, transferUserState }: LoginOptions,
  ): Observable<Identity> {
    const config: HttpConfig = {
      method: 'POST',
      url: '/auth',
      data: request,
      timeLimit: BLOCKING_CALL_TIME_LIMIT,
      headers: {
        'x-auth-method': 'json-web-token',
        'orv-b2c-auth-source': isReAuthentication ? 'system' : 'user',
      },
    };
    // Re-authenticating would wait for this same login, and deadlock.
    const options = { authRequestId: getAuthRequestId(request), canReauthenticate: false };
    const login$ = this.requestAccount<Identity>(config, false, options);
    const isNewGuest = () =>
      this.userStateRepository.readIdentityTokens().pipe(map((tokens) => this.isNew(tokens?.token)));
    const transfer$ = this.requestAccount<Identity>(config, true, options).pipe(
      // Not every server may know the guest yet.
      retryIf((failure) => failure instanceof AuthenticationError && isNewGuest(), 1),
      // An identity that is no longer valid has nothing to carry over.
      catchError((failure) => (failure instanceof AuthenticationError ? login$ : throwError(() => failure))),
    );
    return (transferUserState ? transfer$ : login$).pipe(map(({ data }) => data));
  }

  /** Makes the account of a one-time code the user. */
  private loginWithToken(token: string): Observable<LoginResult> {
    return this.inTurn(async (waitFor) => {
      const previous = await waitFor(this.userStateRepository.readUserProfile());
      const profile = await waitFor(this.loadNewProfile(token));
      const prepare$ = this.callOnBeforeIdentityChangeCallback(previous, profile);
      return this.arrive(waitFor, { token, profile }, BY_USER, prepare$);
    });
  }

  /**
   * Loads the profile for a token that isn't in use yet. By now the server has accepted the login, and may have moved the
   * guest's cart to the account. So a try that gets no response ends early enough for another one.
   */
  private loadNewProfile(token: string): Observable<UserProfile> {
    return defer(() => this.buildHeaders(token)).pipe(
      switchMap((headers) =>
        this.api.requestSafe$<UserProfile>({
          ...USER_REQUEST,
          headers,
          timeLimit: BLOCKING_CALL_TIME_LIMIT / 3,
        }),
      ),
      // Not every server may know the token yet.
      retryIf((failure) => failure instanceof AuthenticationError, 1),
      retryRead(USER_REQUEST),
      map(({ data }) => data),
    );
  }

  /**
   * Makes a user the current one: for requests at once, for everyone else when the program is prepared and the user
   * stored. If that fails, the former user stays.
   */
  private async arrive(
    waitFor: WaitFor,
    { token, profile }: { token: string; profile: UserProfile },
    options: LoginOptions,
    prepare$: Observable<unknown>,
  ): Promise<LoginResult> {
    const { userStateRepository: repository } = this;
    // Until the user is published, a response may name the cart of either.
    const resumeWatcher = this.cartWatcher.pause();
    this.arriving = { token, profile };
    try {
      await this.step('login#callOnBeforeIdentityChangeCallback', () => waitFor(prepare$));
      const isSameUser = repository.userProfile$.value?.userId === profile.userId;
      // The write is never cancelled halfway.
      if (isSameUser) {
        await this.step('login#writeIdentityTokens', () =>
          firstValueFrom(repository.writeIdentityTokens({ token })),
        );
      } else {
        await this.step('login#writeUserProfile', () =>
          firstValueFrom(repository.writeUser({ token }, profile)),
        );
        this.cartWatcher.reset();
      }
      this.issued = { token, time: Date.now() };
      this.publish(profile, options);
      return { profile };
    } finally {
      this.arriving = undefined;
      resumeWatcher();
    }
  }

  /** Lazy: the callback is called on subscription. */
  private callOnBeforeIdentityChangeCallback(
    previous: UserProfile | undefined,
    next: UserProfile,
  ): Observable<unknown> {
    return defer(() =>
      isEqual(previous, next) ? of(undefined) : this.onBeforeIdentityChangeCallback(previous, next),
    );
  }

  private publish(profile: UserProfile, { isReAuthentication, reasonToChangeIdentity }: LoginOptions): void {
    this.setIdentityChangeInfo({
      userId: profile.userId,
      userType: profile.type,
      isReAuthentication,
      reasonToChangeIdentity,
    });
  }

  private requestAccount<Data>(
    config: HttpConfig,
    transferUserState: boolean,
    options?: AuthRequestOptions,
  ): Observable<HttpResponse<Data>> {
    return transferUserState
      ? this.cartWatcher.endOrder(this.request$<Data>(config, { ...WITHOUT_PRICING, ...options }))
      : this.unauthenticatedRequest<Data>(config, options?.authRequestId);
  }

  private step<Value>(name: string, action: () => Promise<Value>): Promise<Value> {
    return this.performanceTracker.awaitAndTrack(`TokenAuthentication#${name}`, action);
  }
}
