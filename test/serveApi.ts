import type { LoginRequest, UserProfile } from '@client/contract/customer/user';
import { UserType } from '@client/contract/customer/userEnums';
import { type ScriptedRequest, scriptedTransport } from '@client/core/http/scriptedTransport';
import { createPricingToken } from '@client/core/identity/identityFixture';
import { firstValueFrom } from 'rxjs';
import { replaceTransport } from '@/core/api/APIClient';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';

type Answerer = Parameters<typeof scriptedTransport>[0];
type Answer = Awaited<ReturnType<Answerer>>;

/** The token of a user is his id. */
const userOf = ({ headers: { Authorization = '' } }: ScriptedRequest) => Authorization.replace('Bearer ', '');

/** What every request for a user needs first. */
const identity: Record<string, Answerer> = {
  'POST /auth': ({ data }) => {
    const request = data as LoginRequest;
    const userId = request.mode === 'guest' ? 'guest' : request.logonId;
    return { data: { token: userId, userId, personalizationId: 'any' } };
  },
  'POST /logout': () => ({ data: '' }),
  'POST /user/pricingState': (request) => ({
    data: { status: 'created', token: createPricingToken(userOf(request)) },
  }),
};

/**
 * Gives the app a new API client whose requests are answered here, by method and path. Gives back the requests that
 * have arrived, the logins left out.
 *
 *     const requests = serveApi({
 *       'GET /user/vehicles': { data: { vehicles: [] } },
 *       'GET /stores/8968': { status: 404, data: { name: ErrorNames.NOT_FOUND, message: 'Gone' } },
 *       'POST /cart/items': ({ data }) => ({ data: ... }),
 *     });
 */
export function serveApi(answers: Record<string, Answer | Answerer>): ScriptedRequest[] {
  const requests: ScriptedRequest[] = [];
  const transport = scriptedTransport((request) => {
    const operation = `${request.method.toUpperCase()} ${request.url}`;
    const answer = answers[operation] ?? identity[operation];
    if (!(operation in identity)) requests.push(request);
    if (!answer) console.error(`The test has no answer to ${operation}`);
    return typeof answer === 'function' ? answer(request) : (answer ?? { status: 404 });
  });
  replaceTransport(transport);
  return requests;
}

/** Makes somebody the user of the app, who is a guest otherwise. */
export async function signIn(profile: Partial<UserProfile> = {}): Promise<void> {
  const user = { userId: 'ann', type: UserType.REGISTERED, email: 'ann@example.com', ...profile };
  await firstValueFrom(UserStateRepositoryImpl.writeIdentityTokens({ token: user.userId }));
  await firstValueFrom(UserStateRepositoryImpl.writeUserProfile(user));
}

afterEach(() => firstValueFrom(UserStateRepositoryImpl.clear()));
