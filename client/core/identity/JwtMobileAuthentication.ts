import {
  catchError,
  defer,
  finalize,
  first,
  firstValueFrom,
  from,
  map,
  type Observable,
  of,
  ReplaySubject,
  Subject,
  share,
  switchMap,
  tap,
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
import { AuthenticationError, ExpiredPasswordError } from '../../contract/errors/typedErrors';
import type { HttpConfig, HttpResponse } from '../../contract/registry/http';
import type { Api } from '../http/Api';
import type { Logger } from '../logger/Logger';
import type { PerformanceTrackerInterface } from '../logger/PerformanceTrackerInterface';
import { observableFromAsync, type WaitFor } from '../streams/observableFromAsync';
import { PromiseQueue } from '../streams/PromiseQueue';
import { isEqual } from '../util/isEqual';
import type { CartWatcherService } from './CartWatcherService';
import type { IdentityChangeInfo, IdentityChangeReason } from './IdentityChangeInfo';
import { isLoginError } from './isLoginError';
import { JwtMobileRequests } from './JwtMobileRequests';
import type { LoginResult } from './LoginResult';
import { getAuthRequestId, toLoginRequest } from './loginRequest';
import type { PricingStateStorage } from './PricingStateStorage';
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
interface SharedLogin extends Required<TransferOptions> {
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

/** Options for a login's own requests: re-authenticating would wait for that same login, and deadlock. */
const WITHIN_LOGIN = { canReauthenticate: false };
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

  private readonly turns = new PromiseQueue();
  private currentIdentityRequest: SharedLogin | undefined;
  /** The last queued operation, if it is a login that hasn't started yet. */
  private waitingLogin: SharedLogin | undefined;
  /** The user has logged out, and no login has succeeded since. */
  private isLoggedOut: boolean = false;
  /** The last login that succeeded. */
  private latestLogin: LoginResult | undefined;
  /** The login whose token is already in use, while the callback prepares the program for it. */
  private arrivingLogin: LoginResult | undefined;

  constructor(
    api: Api,
    userStateRepository: UserStateRepository,
    pricingStateStorage: PricingStateStorage,
    private readonly createNewClient: () => NewClient,
    private readonly logger: Pick<Logger, 'error'>,
    private readonly performanceTracker: PerformanceTrackerInterface,
    private readonly cartWatcher: Pick<CartWatcherService, 'reset' | 'pause' | 'pauseDuring'>,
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
      const latestLogin = this.latestLogin;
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
      if (this.latestLogin && this.latestLogin !== latestLogin) return this.latestLogin;
      this.publish(profile, BY_USER);
      return { profile };
    });
  }

  loginGuest(): Observable<LoginResult> {
    return this.login(GUEST_LOGIN, BY_USER);
  }

  loginRegisteredUser(
    credentials: UserCredentials,
    { transferUserState = false }: TransferOptions = {},
  ): Observable<LoginResult> {
    return this.login(toLoginRequest(credentials), { isReAuthentication: false, transferUserState });
  }

  /** Joins an identical login that is running or last in the queue; otherwise waits for its turn. */
  login(request: LoginRequest, options: LoginOptions): Observable<LoginResult> {
    return defer(() => {
      const equal = [this.currentIdentityRequest, this.waitingLogin].find(
        (login) => login?.transferUserState === options.transferUserState && isEqual(login.request, request),
      );
      return equal?.result$ ?? this.queueLogin(request, options);
    });
  }

  private queueLogin(request: LoginRequest, options: LoginOptions): Observable<LoginResult> {
    const stopWaiting = () => {
      if (this.waitingLogin?.result$ === result$) this.waitingLogin = undefined;
    };
    const run = (waitFor: WaitFor) => {
      stopWaiting();
      return this.runLogin(waitFor, request, options);
    };
    const result$: Observable<LoginResult> = defer(() =>
      this.inTurn(run, { request, transferUserState: options.transferUserState, result$ }),
    ).pipe(finalize(stopWaiting), share());
    return result$;
  }

  /**
   * Logs out and becomes a new guest. Once the server has agreed, "logout" is emitted even if a later step
   * fails.
   */
  logout(): Observable<void> {
    const step = <Value>(name: string, action: () => Promise<Value>) =>
      this.performanceTracker.awaitAndTrack(`TokenAuthentication#logout#${name}`, action);

    return this.inTurn(async (waitFor) => {
      const headers = await step('constructHeaders', () => waitFor(this.constructHeaders()));
      const request: HttpConfig = {
        method: 'POST',
        url: '/logout',
        headers,
        expectJson: false,
        timeLimit: BLOCKING_CALL_TIME_LIMIT,
      };
      await step('request', () =>
        waitFor(
          this.unauthenticatedRequest(request).pipe(
            // An expired token means that the server has already logged the user out.
            catchError((failure) =>
              failure instanceof AuthenticationError ? of(undefined) : throwError(() => failure),
            ),
          ),
        ),
      );

      // The server has logged the user out, so the rest runs even if the caller unsubscribes.
      this.isLoggedOut = true;
      try {
        await step('clearUserCredentials', () =>
          firstValueFrom(this.userStateRepository.clearUserCredentials()),
        );
        await step('loginGuest', () => this.runLogin(firstValueFrom, GUEST_LOGIN, BY_USER));
      } finally {
        this.eventsSubject.next('logout');
      }
    });
  }

  /**
   * Logs out on this device only, for when `logout` has failed. "logout" is emitted, so that nothing cached for the user
   * is shown to the next one.
   */
  forgetUser(): Observable<void> {
    // In turn, because a login that is renewing the user's token would store it again.
    return this.inTurn(async () => {
      this.isLoggedOut = true;
      try {
        await firstValueFrom(this.userStateRepository.clear());
        this.setIdentityChangeInfo(undefined);
      } finally {
        this.eventsSubject.next('logout');
      }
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
      switchMap(() => this.loginRegisteredUser(credentials, { transferUserState })),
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
        newSDK.auth.setIdentityChangeInfo({
          userId,
          userType: UserType.REGISTERED,
          isReAuthentication: false,
        });
        await firstValueFrom(newSDK.auth.getUserStateRepository().writeIdentityTokens({ token }));
        // A guest's cart has moved to the account, so a new order id is expected.
        this.cartWatcher.reset();
        return { newSDK, login: () => this.loginWithToken(token, userId) };
      }),
    );
  }

  /**
   * Replaces the token, using the stored credentials or else a new guest. If another login succeeds first,
   * its result is used.
   */
  reAuthenticate(): Observable<LoginResult> {
    return defer(() => {
      this.reauthenticationInProgressSubject.next(true);
      // The caller may be the callback, which the login is waiting for.
      return this.arrivingLogin ? of(this.arrivingLogin) : this.sharedReAuthentication$;
    }).pipe(finalize(() => this.reauthenticationInProgressSubject.next(false)));
  }

  private readonly sharedReAuthentication$ = defer(() => {
    const latestLogin = this.latestLogin;
    return this.inTurn(async (waitFor) => {
      // This finishes a logout that the user asked for: no session has expired.
      if (this.isLoggedOut) return this.runLogin(waitFor, GUEST_LOGIN, BY_USER);
      if (this.latestLogin && this.latestLogin !== latestLogin) return this.latestLogin;

      const credentials = await waitFor(this.userStateRepository.readUserCredentials());
      if (!credentials) return this.reAuthenticateGuest(waitFor, { type: 'expired session' });
      try {
        return await this.runLogin(waitFor, toLoginRequest(credentials), BY_SYSTEM);
      } catch (failure) {
        if (!isLoginError(failure)) throw failure;
        await waitFor(this.userStateRepository.clearUserCredentials());
        return this.reAuthenticateGuest(waitFor, {
          type: failure instanceof ExpiredPasswordError ? 'expired password' : 'invalid credentials',
        });
      }
    });
  }).pipe(share({ connector: () => new ReplaySubject(1) }));

  private reAuthenticateGuest(waitFor: WaitFor, reasonToChangeIdentity: IdentityChangeReason) {
    return this.runLogin(waitFor, GUEST_LOGIN, { ...BY_SYSTEM, reasonToChangeIdentity });
  }

  /** Queues work. After an unsubscribe the work may still clean up, and the next turn waits for that. */
  private inTurn<Result>(
    work: (waitFor: WaitFor) => Promise<Result>,
    login?: SharedLogin,
  ): Observable<Result> {
    return observableFromAsync((waitFor) => {
      // Joining a login further ahead would skip whatever is queued behind it, such as a logout.
      this.waitingLogin = login;
      return this.turns.enqueue(async () => {
        // Throws if the caller unsubscribed before its turn.
        await waitFor(from(Promise.resolve()));
        return work(waitFor);
      });
    });
  }

  /**
   * Runs a login within a turn, which lasts until the login ends: others may share it and outlast the caller.
   */
  private async runLogin(
    waitFor: WaitFor,
    request: LoginRequest,
    options: LoginOptions,
  ): Promise<LoginResult> {
    let ended: Promise<unknown> | undefined;
    const forget = () => {
      this.currentIdentityRequest = undefined;
    };
    const result$ = observableFromAsync((waitForStep) => {
      const result = this.changeIdentity(waitForStep, request, options);
      ended = result.catch(() => undefined);
      return result;
    }).pipe(tap({ next: forget, error: forget, unsubscribe: forget }), share());

    this.currentIdentityRequest = { request, transferUserState: options.transferUserState, result$ };
    try {
      return await waitFor(result$);
    } finally {
      await ended;
    }
  }

  private async changeIdentity(
    waitFor: WaitFor,
    request: LoginRequest,
    options: LoginOptions,
  ): Promise<LoginResult> {
    const { userStateRepository: repository } = this;
    const step = <Value>(name: string, action: () => Promise<Value>) =>
      this.performanceTracker.awaitAndTrack(`TokenAuthentication#login#${name}`, action);

    const previous = await step('readUserProfile', () => waitFor(repository.readUserProfile()));
    const { token, userId } = await step('request', () =>
      waitFor(this.requestToken(request, options, previous)),
    );
    return this.restoreTokenOnFailure(waitFor, previous?.userId !== userId, async () => {
      // The write is never cancelled halfway.
      await step('writeIdentityTokens', () => firstValueFrom(repository.writeIdentityTokens({ token })));
      const profile = await step('buildUserProfile', () =>
        waitFor(this.buildUserProfile(request, userId, WITHIN_LOGIN)),
      );
      await step('callOnBeforeIdentityChangeCallback', () =>
        waitFor(
          this.prepareArrival(previous, profile).pipe(
            catchError((failure) => {
              this.logger.error(
                'onBeforeIdentityChangeCompletedCallback has failed with the following error',
                failure,
              );
              return of(undefined);
            }),
          ),
        ),
      );
      if (previous?.userId !== userId) {
        await step('writeUserProfile', () => firstValueFrom(repository.writeUserProfile(profile)));
      }
      return this.arrive(previous, profile, options);
    });
  }

  private requestToken(
    request: LoginRequest,
    { isReAuthentication, transferUserState }: LoginOptions,
    previous: UserProfile | undefined,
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
    const authRequestId = getAuthRequestId(request);
    const withoutTransfer$ = defer(() =>
      this.api.requestSafe$<Identity>(config, {
        userId: previous?.userId,
        userType: previous?.type,
        authRequestId,
      }),
    );
    const withTransfer$ = this.request$<Identity>(config, {
      ...WITHOUT_PRICING,
      ...WITHIN_LOGIN,
      authRequestId,
    }).pipe(
      // An identity that is no longer valid has nothing to carry over.
      catchError((failure) =>
        failure instanceof AuthenticationError ? withoutTransfer$ : throwError(() => failure),
      ),
    );
    return (transferUserState ? this.cartWatcher.pauseDuring(withTransfer$) : withoutTransfer$).pipe(
      map(({ data }) => data),
    );
  }

  private loginWithToken(token: string, userId: string): Observable<LoginResult> {
    const { userStateRepository: repository } = this;

    return this.inTurn(async (waitFor) => {
      const previous = await waitFor(repository.readUserProfile());
      return this.restoreTokenOnFailure(waitFor, previous?.userId !== userId, async () => {
        await firstValueFrom(repository.writeIdentityTokens({ token }));
        const profile = await waitFor(this.getUserProfile(WITHIN_LOGIN));
        await waitFor(this.prepareArrival(previous, profile));
        return this.arrive(previous, profile, BY_USER);
      });
    });
  }

  /**
   * Runs the part of a login that stores its token. On failure it restores the former token, so that no user
   * is left with another's.
   */
  private async restoreTokenOnFailure(
    waitFor: WaitFor,
    isOtherUser: boolean,
    login: () => Promise<LoginResult>,
  ): Promise<LoginResult> {
    const { userStateRepository: repository } = this;
    // A token that can't be read must not keep the user from getting a new one.
    const former$ = repository.readIdentityTokens().pipe(catchError(() => of(undefined)));
    // The server may have moved the cart already, and the keychain can be slow.
    const former = await waitFor(isOtherUser ? this.cartWatcher.pauseDuring(former$) : former$);
    // Until the new user is published, a cart request may go out with either token.
    const resumeWatcher = isOtherUser ? this.cartWatcher.pause() : undefined;
    try {
      return await login();
    } catch (failure) {
      if (isOtherUser) {
        await firstValueFrom(
          former ? repository.writeIdentityTokens(former) : repository.clearIdentityTokens(),
        );
      }
      throw failure;
    } finally {
      resumeWatcher?.();
    }
  }

  private prepareArrival(previous: UserProfile | undefined, profile: UserProfile): Observable<unknown> {
    return defer(() => {
      this.arrivingLogin = { profile };
      return this.callOnBeforeIdentityChangeCallback(previous, profile);
    }).pipe(
      first(),
      finalize(() => {
        this.arrivingLogin = undefined;
      }),
    );
  }

  private callOnBeforeIdentityChangeCallback(
    previous: UserProfile | undefined,
    next: UserProfile,
  ): Observable<unknown> {
    if (isEqual(previous, next)) return of(undefined);
    this.cartWatcher.reset();
    return this.onBeforeIdentityChangeCallback(previous, next);
  }

  private arrive(
    previous: UserProfile | undefined,
    profile: UserProfile,
    options: LoginOptions,
  ): LoginResult {
    // While the callback ran, the watcher may have seen the former user's cart again.
    if (previous?.userId !== profile.userId) this.cartWatcher.reset();
    const login = { profile };
    this.latestLogin = login;
    this.isLoggedOut = false;
    this.publish(profile, options);
    return login;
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
  ): Observable<HttpResponse<Data>> {
    return transferUserState
      ? this.cartWatcher.pauseDuring(this.request$<Data>(config, WITHOUT_PRICING))
      : this.unauthenticatedRequest<Data>(config);
  }
}
