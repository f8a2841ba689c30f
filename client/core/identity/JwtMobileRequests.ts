import {
  BehaviorSubject,
  defer,
  filter,
  first,
  forkJoin,
  from,
  type MonoTypeOperatorFunction,
  map,
  type Observable,
  of,
  pairwise,
  switchMap,
  tap,
} from 'rxjs';
import type { UserProfile } from '../../contract/customer/user';
import { AuthenticationError } from '../../contract/errors/typedErrors';
import type { HttpConfig, HttpHeaders, HttpResponse } from '../../contract/registry/http';
import type { Api } from '../http/Api';
import { observableFromAsync } from '../streams/observableFromAsync';
import { type RestartOrCancel, restartOrCancelWhen } from '../streams/restartOrCancelWhen';
import { retryIf } from '../streams/retryIf';
import type { AuthRequestOptions } from './AuthInterface';
import { AuthService } from './AuthService';
import { createTokenHeaders } from './createTokenHeaders';
import { type IdentityChangeInfo, isRenewedGuest } from './IdentityChangeInfo';
import type { LoginResult } from './LoginResult';
import { PricingStateService } from './PricingStateService';
import type { PricingStateStorage } from './PricingStateStorage';
import { retryRead } from './retryRead';
import type { UserStateRepository } from './UserStateRepository';

type RequestOptionDefaults = Required<
  Pick<
    AuthRequestOptions,
    'retryAuthCount' | 'retryRequestCount' | 'retryIfDifferentUser' | 'canReauthenticate'
  >
>;

/** A token and the profile of the user it was issued to. */
interface Sender {
  token: string | undefined;
  profile: UserProfile | undefined;
}

/** Sends requests with the user's token, and reacts to identity changes while they are in flight. */
export abstract class JwtMobileRequests extends AuthService {
  readonly pricingState: PricingStateService;

  protected readonly idenityChangeInfoSubject = new BehaviorSubject<IdentityChangeInfo | undefined>(
    undefined,
  );
  readonly identity$ = this.idenityChangeInfoSubject.asObservable();
  /** The identity before and after each change. */
  readonly identityDiff$ = this.identity$.pipe(pairwise());

  private requestOptionDefaults: RequestOptionDefaults = {
    retryAuthCount: 1,
    retryRequestCount: 2,
    retryIfDifferentUser: false,
    canReauthenticate: true,
  };

  /**
   * The user who is about to replace the stored one. Requests are already theirs, and so aren't cancelled when they are
   * published.
   */
  protected arriving: (Sender & LoginResult) | undefined;

  /** Keeps the user's requests on one server. Any response may replace it. */
  private loadBalancerToken: string | undefined;

  constructor(
    protected readonly api: Api,
    protected readonly userStateRepository: UserStateRepository,
    pricingStateStorage: PricingStateStorage,
  ) {
    super();
    this.pricingState = new PricingStateService(pricingStateStorage, this);
  }

  /** Replaces a token that is missing or was rejected, unless it is new. */
  abstract reAuthenticate(): Observable<LoginResult>;

  request$<Data = unknown>(
    request: HttpConfig,
    {
      authentication,
      pricingState = authentication === 'promote-to-guest' ? 'required' : authentication,
      authRequestId,
      retryAuthCount = this.requestOptionDefaults.retryAuthCount,
      retryRequestCount = this.requestOptionDefaults.retryRequestCount,
      retryIfDifferentUser = this.requestOptionDefaults.retryIfDifferentUser,
      canReauthenticate = this.requestOptionDefaults.canReauthenticate,
    }: AuthRequestOptions,
  ): Observable<HttpResponse<Data>> {
    const ready$ = observableFromAsync(async (waitFor) => {
      let { token, profile } = await waitFor(this.readSender());
      if (!token) {
        if (!canReauthenticate) throw new AuthenticationError({ message: 'No tokens found in request' });
        ({ profile } = await waitFor(this.reAuthenticate()));
      }
      if (pricingState === 'required') {
        await waitFor(from(this.pricingState.ensureUserHasPricingState(profile?.userId)));
      }
    });

    return ready$.pipe(
      switchMap(() => {
        let sender: Sender | undefined;
        return this.readSender().pipe(
          tap((current) => {
            sender = current;
          }),
          switchMap(({ token }) => this.buildHeaders(token)),
          switchMap((headers) =>
            this.api.requestSafe$<Data>(
              { ...request, headers: { ...request.headers, ...headers } },
              { userId: sender?.profile?.userId, userType: sender?.profile?.type, authRequestId },
            ),
          ),
          tap((response) => this.keepServer(response)),
          this.restartOnUserIdentityChange(
            retryIfDifferentUser,
            request.method === 'GET',
            () => !!sender && sender === this.arriving,
          ),
          this.retryAuth(canReauthenticate, retryAuthCount),
          retryRead(request, { retryRequestCount }),
        );
      }),
      first(),
    );
  }

  /** Sends the request once, without the user's token. */
  unauthenticatedRequest<Data = unknown>(
    request: HttpConfig,
    authRequestId?: string,
  ): Observable<HttpResponse<Data>> {
    return this.userStateRepository.readUserProfile().pipe(
      switchMap((profile) =>
        this.api.requestSafe$<Data>(request, {
          userId: profile?.userId,
          userType: profile?.type,
          authRequestId,
        }),
      ),
      tap((response) => this.keepServer(response)),
    );
  }

  private keepServer({ headers }: HttpResponse): void {
    this.loadBalancerToken = headers['x-lb-token'] || this.loadBalancerToken;
  }

  constructHeaders(): Observable<HttpHeaders> {
    return this.readSender().pipe(switchMap(({ token }) => this.buildHeaders(token)));
  }

  protected async buildHeaders(token: string | undefined): Promise<HttpHeaders> {
    const pricingToken = await this.pricingState.getToken();
    return createTokenHeaders({ token, pricingToken, loadBalancerToken: this.loadBalancerToken });
  }

  private readSender(): Observable<Sender> {
    const { userStateRepository: repository } = this;
    return defer(() =>
      this.arriving
        ? of(this.arriving)
        : forkJoin([repository.readIdentityTokens(), repository.readUserProfile()]).pipe(
            // A token without a profile is left over from another user.
            map(([tokens, profile]) => ({ token: profile && tokens?.token, profile })),
          ),
    );
  }

  /**
   * Cancels a request when the user changes, and resends a read when the same user gets a new token. A write
   * is left to finish in that case: sent twice, it might place an order twice. `retryIfDifferentUser` resends
   * in either case.
   */
  restartOnUserIdentityChange<Value>(
    retryIfDifferentUser = false,
    isRead = true,
    /** Whether the request was sent with the new token, and so has nothing to react to. */
    isUpToDate: () => boolean = () => false,
  ): MonoTypeOperatorFunction<Value> {
    return restartOrCancelWhen(
      this.identityDiff$.pipe(
        filter(() => !isUpToDate()),
        map(([before, after]): RestartOrCancel | undefined => {
          if (retryIfDifferentUser) return 'restart';
          if (before && before.userId === after?.userId) return isRead ? 'restart' : undefined;
          // A renewed guest still waits for what they have opened.
          return isRead && isRenewedGuest(before, after) ? 'restart' : 'cancel';
        }),
        filter((action) => action !== undefined),
      ),
    );
  }

  retryAuth<Value>(canReauthenticate: boolean, count: number): MonoTypeOperatorFunction<Value> {
    return retryIf(
      (failure) =>
        canReauthenticate &&
        failure instanceof AuthenticationError &&
        this.reAuthenticate().pipe(map(() => true)),
      count,
    );
  }

  setRequestOptionDefaults(defaults: Partial<RequestOptionDefaults>): void {
    this.requestOptionDefaults = { ...this.requestOptionDefaults, ...defaults };
  }

  /** Publishes the current user, or that there is none yet. Requests in flight react to it. */
  setIdentityChangeInfo(info: IdentityChangeInfo | undefined): void {
    this.idenityChangeInfoSubject.next(info);
  }

  isGenericUser(): boolean {
    return false;
  }

  canReauthenticate(): boolean {
    return true;
  }

  getUserStateRepository(): UserStateRepository {
    return this.userStateRepository;
  }
}
