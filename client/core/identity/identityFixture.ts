import { defer, type Observable } from 'rxjs';
import type { Identity, LoginRequest, UserCredentials, UserProfile } from '../../contract/customer/user';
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
import { type IdentityTokens, UserStateRepository } from './UserStateRepository';

// For tests and benchmarks: a fake API that tracks who owns each token, and a strategy that uses it.

type ServerResponse = Awaited<ReturnType<Parameters<typeof scriptedTransport>[0]>>;

export class IdentityServer {
  /** The accounts' passwords by user id. Their logon ids are "<user id>@example.com". */
  readonly passwords: Record<string, string> = { ann: 'secret-ann', bob: 'secret-bob' };
  readonly requests: ScriptedRequest[] = [];
  /** "POST /auth by guest-1", in the order of arrival. */
  readonly received: string[] = [];
  /** Milliseconds that a request, and then its response, spends in transit. */
  travelTime = (): number => 5;

  private readonly owners = new Map<string, string>();
  private readonly expired = new Set<string>();
  private readonly scripted: { operation: string; response: ServerResponse }[] = [];
  private guests = 0;

  readonly transport = scriptedTransport(async (request) => {
    await sleep(this.travelTime());
    const response = this.receive(request);
    await sleep(this.travelTime());
    return response;
  });

  /** Overrides the response to the next request of this operation only. */
  respondNext(operation: string, response: ServerResponse): void {
    this.scripted.push({ operation, response });
  }

  refuseNext(operation: string, name: ErrorNames, status = 400): void {
    this.respondNext(operation, { status, data: { name, message: 'Refused' } });
  }

  issueToken(userId: string): IdentityTokens {
    const token = `token-${this.owners.size + 1}`;
    this.owners.set(token, userId);
    return { token };
  }

  /** With fake timers: no token expires as soon as it is issued. */
  expireTokens(): void {
    jest.setSystemTime(Date.now() + 60_000);
    for (const token of this.owners.keys()) this.expired.add(token);
  }

  /** Whom a token was issued to, even if it has expired. */
  ownerOf(tokens: IdentityTokens | undefined): string | undefined {
    return tokens && this.owners.get(tokens.token);
  }

  private receive(request: ScriptedRequest): ServerResponse {
    const operation = `${request.method.toUpperCase()} ${request.url}`;
    const authorization: string | undefined = request.headers.Authorization;
    const token = authorization?.replace('Bearer ', '');
    const userId = token && !this.expired.has(token) ? this.owners.get(token) : undefined;
    this.requests.push(request);
    this.received.push(`${operation} by ${userId || 'nobody'}`);

    const index = this.scripted.findIndex((entry) => entry.operation === operation);
    if (index >= 0) return this.scripted.splice(index, 1)[0]?.response ?? {};

    const isOpenToAll = ['POST /auth', 'POST /user'].includes(operation);
    if (token ? !userId : !isOpenToAll) return refusal(ErrorNames.AUTHENTICATION, 403);
    switch (operation) {
      case 'POST /auth':
        return this.logIn(request.data as LoginRequest);
      case 'POST /logout':
        this.expired.add(token as string);
        return { data: '' };
      case 'POST /user/pricingState':
        return { data: { status: 'created', token: createPricingToken(userId) } };
      default:
        return { data: { userId, type: userId?.startsWith('guest') ? UserType.GUEST : UserType.REGISTERED } };
    }
  }

  private logIn(request: LoginRequest): ServerResponse {
    if (request.mode === 'guest') return this.identify(`guest-${++this.guests}`);
    const userId = request.logonId.replace('@example.com', '');
    const isRight = this.passwords[userId] === request.logonPassword;
    return isRight ? this.identify(userId) : refusal(ErrorNames.BAD_REQUEST, 400);
  }

  private identify(userId: string): ServerResponse {
    const identity: Identity = { ...this.issueToken(userId), userId, personalizationId: 'any' };
    return { data: identity };
  }
}

interface StoredItems {
  tokens?: IdentityTokens | undefined;
  credentials?: UserCredentials | undefined;
  profile?: UserProfile | undefined;
}

/** Like a phone's secure storage, it is slow, its writes can't be cancelled, and its items outlive the program. */
export class SlowRepository extends UserStateRepository {
  /** What the next program would find, had this one ended after the first write, the second, and so on. */
  readonly history: StoredItems[] = [];
  /** Milliseconds that each access takes. */
  accessTime = (): number => 1;

  constructor(private items: StoredItems = {}) {
    super();
  }

  readUserCredentials = () => this.read('credentials');
  writeUserCredentials = (credentials: UserCredentials) => this.write({ credentials });
  clearUserCredentials = () => this.write({ credentials: undefined });

  protected doReadIdentityTokens = () => this.read('tokens');
  protected doWriteIdentityTokens = (tokens: IdentityTokens) => this.write({ tokens });
  protected doClearIdentityTokens = () => this.write({ tokens: undefined });

  protected doReadUserProfile = () => this.read('profile');
  override doWriteUserProfile = (profile: UserProfile) => this.write({ profile });
  protected doClearUserProfile = () => this.write({ profile: undefined });

  private read<Key extends keyof StoredItems>(key: Key): Observable<StoredItems[Key]> {
    return defer(async () => {
      await sleep(this.accessTime());
      return this.items[key];
    });
  }

  private write(change: StoredItems): Observable<void> {
    return defer(async () => {
      await sleep(this.accessTime());
      this.items = { ...this.items, ...change };
      this.history.push(this.items);
    });
  }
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

function refusal(name: ErrorNames, status: number): ServerResponse {
  return { status, data: { name, message: 'Refused' } };
}

/** Records a stream's outcome so far: its last value, its error, or none yet. */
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
