import { defer, firstValueFrom, from, type Observable } from 'rxjs';
import type { Identity, LoginRequest, UserProfile } from '../../contract/customer/user';
import { UserType } from '../../contract/customer/userEnums';
import { ErrorNames } from '../../contract/errors/ErrorNames';
import { Api } from '../http/Api';
import { NetworkStateService } from '../http/NetworkStateService';
import { NoopNetworkStateSource } from '../http/NoopNetworkStateSource';
import { type ScriptedRequest, scriptedTransport } from '../http/scriptedTransport';
import type { Logger } from '../logger/Logger';
import { NoopLogger } from '../logger/NoopLogger';
import { NoopPerformanceTracker } from '../logger/NoopPerformanceTracker';
import { encodeBase64 } from '../util/base64';
import { CartWatcherService } from './CartWatcherService';
import { InMemoryPricingStateStorage } from './InMemoryPricingStateStorage';
import { JwtMobileAuthentication } from './JwtMobileAuthentication';
import { TemporaryUserStateRepository } from './TemporaryUserStateRepository';
import type { IdentityTokens, UserStateRepository } from './UserStateRepository';

// For tests and benchmarks: an API that knows whom a token belongs to, and a strategy that talks to it.

type Answer = Awaited<ReturnType<Parameters<typeof scriptedTransport>[0]>>;

export class IdentityServer {
  /** The accounts' passwords by user id. Their logon ids are "<user id>@example.com". */
  readonly passwords: Record<string, string> = { ann: 'secret-ann', bob: 'secret-bob' };
  readonly requests: ScriptedRequest[] = [];
  /** "POST /auth by guest-1", in the order of arrival. */
  readonly received: string[] = [];
  /** Milliseconds that a request, and then its answer, is under way. */
  travelTime = (): number => 5;

  private readonly owners = new Map<string, string>();
  private readonly scripted: { operation: string; answer: Answer }[] = [];
  private guests = 0;

  readonly transport = scriptedTransport(async (request) => {
    await sleep(this.travelTime());
    const answer = this.receive(request);
    await sleep(this.travelTime());
    return answer;
  });

  /** The next request of this operation, and no later one, gets this answer. */
  answerNext(operation: string, answer: Answer): void {
    this.scripted.push({ operation, answer });
  }

  refuseNext(operation: string, name: ErrorNames, status = 400): void {
    this.answerNext(operation, { status, data: { name, message: 'Refused' } });
  }

  issueToken(userId: string): IdentityTokens {
    const token = `token-${this.owners.size + 1}`;
    this.owners.set(token, userId);
    return { token };
  }

  expireTokens(): void {
    for (const token of this.owners.keys()) this.owners.set(token, '');
  }

  ownerOf(tokens: IdentityTokens | undefined): string | undefined {
    return tokens && this.owners.get(tokens.token);
  }

  private receive(request: ScriptedRequest): Answer {
    const operation = `${request.method.toUpperCase()} ${request.url}`;
    const authorization: string | undefined = request.headers.Authorization;
    const token = authorization?.replace('Bearer ', '');
    const userId = token && this.owners.get(token);
    this.requests.push(request);
    this.received.push(`${operation} by ${userId || 'nobody'}`);

    const index = this.scripted.findIndex((entry) => entry.operation === operation);
    if (index >= 0) return this.scripted.splice(index, 1)[0]?.answer ?? {};

    const isOpenToAll = ['POST /auth', 'POST /user'].includes(operation);
    if (token ? !userId : !isOpenToAll) return refusal(ErrorNames.AUTHENTICATION, 403);
    switch (operation) {
      case 'POST /auth':
        return this.logIn(request.data as LoginRequest);
      case 'POST /logout':
        this.owners.set(token as string, '');
        return { data: '' };
      case 'POST /user/pricingState':
        return { data: { status: 'created', token: createPricingToken(userId) } };
      default:
        return { data: { userId, type: UserType.REGISTERED } };
    }
  }

  private logIn(request: LoginRequest): Answer {
    if (request.mode === 'guest') return this.identify(`guest-${++this.guests}`);
    const userId = request.logonId.replace('@example.com', '');
    const isRight = this.passwords[userId] === request.logonPassword;
    return isRight ? this.identify(userId) : refusal(ErrorNames.BAD_REQUEST, 400);
  }

  private identify(userId: string): Answer {
    const identity: Identity = { ...this.issueToken(userId), userId, personalizationId: 'any' };
    return { data: identity };
  }
}

/** As slow as a phone's secure storage, and as little to be stopped once it has been told to write. */
export class SlowRepository extends TemporaryUserStateRepository {
  override readIdentityTokens = () => slowly(super.readIdentityTokens());
  override writeIdentityTokens = (tokens: IdentityTokens) => slowly(super.writeIdentityTokens(tokens));
  override clearIdentityTokens = () => slowly(super.clearIdentityTokens());
  override readUserCredentials = () => slowly(super.readUserCredentials());
  override clearUserCredentials = () => slowly(super.clearUserCredentials());
  protected override doWriteUserProfile = (profile: UserProfile) => slowly(super.doWriteUserProfile(profile));
}

interface TestClient {
  auth: JwtMobileAuthentication<TestClient>;
}

export function createAuthentication(
  server: IdentityServer,
  {
    repository = new SlowRepository(),
    logger = new NoopLogger(),
  }: { repository?: UserStateRepository; logger?: Logger } = {},
) {
  const api = new Api(
    { apiBase: 'https://api' },
    {},
    new NetworkStateService(new NoopNetworkStateSource()),
    server.transport,
    logger,
  );
  const cartWatcher = new CartWatcherService();
  const create = (userStateRepository: UserStateRepository): JwtMobileAuthentication<TestClient> =>
    new JwtMobileAuthentication<TestClient>(
      api,
      userStateRepository,
      new InMemoryPricingStateStorage(),
      () => ({ auth: create(new SlowRepository()) }),
      logger,
      new NoopPerformanceTracker(),
      cartWatcher,
    );
  return { auth: create(repository), repository, cartWatcher };
}

export function createPricingToken(userId: string | undefined, expiresInSeconds = 3600): string {
  const info = { stateId: 'state', userId, expiresAt: Math.floor(Date.now() / 1000) + expiresInSeconds };
  return `header.${encodeBase64(JSON.stringify(info)).replace(/=+$/, '')}.signature`;
}

function refusal(name: ErrorNames, status: number): Answer {
  return { status, data: { name, message: 'Refused' } };
}

function slowly<Value>(operation$: Observable<Value>): Observable<Value> {
  return defer(() => from(sleep(1).then(() => firstValueFrom(operation$))));
}

/** How a stream has ended so far: with its last value, its failure, or not at all. */
export function watch(stream$: Observable<unknown>): { outcome: unknown; leave: () => void } {
  const watched = { outcome: 'pending' as unknown, leave: () => subscription.unsubscribe() };
  const subscription = stream$.subscribe({
    next: (value) => {
      watched.outcome = value;
    },
    error: (failure) => {
      watched.outcome = failure;
    },
  });
  return watched;
}

async function sleep(milliseconds: number): Promise<void> {
  if (milliseconds > 0) await new Promise((resolve) => setTimeout(resolve, milliseconds));
}
