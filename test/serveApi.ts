import type { LoginRequest, UserProfile } from '@client/contract/customer/user';
import { UserType } from '@client/contract/customer/userEnums';
import { type ScriptedRequest, scriptedTransport } from '@client/core/http/scriptedTransport';
import { createPricingToken } from '@client/core/identity/identityFixture';
import { firstValueFrom } from 'rxjs';
import { replaceTransport } from '@/core/api/APIClient';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';

type Responder = Parameters<typeof scriptedTransport>[0];
type ScriptedResponse = Awaited<ReturnType<Responder>>;

/** In these tests a user's token is their id. */
const userOf = ({ headers: { Authorization = '' } }: ScriptedRequest) => Authorization.replace('Bearer ', '');

/** Default responses to the calls that establish an identity. */
const identity: Record<string, Responder> = {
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
 * Replaces the app's API client with one that gets these responses, by method and path. Returns a live list of its
 * requests, without the identity calls. A request with no response fails the test.
 *
 *     const requests = serveApi({
 *       'GET /user/vehicles': { data: { vehicles: [] } },
 *       'GET /stores/8968': { status: 404, data: { name: ErrorNames.NOT_FOUND, message: 'Gone' } },
 *       'POST /user/vehicles': ({ data }) => ({ data }),
 *     });
 */
export function serveApi(responses: Record<string, ScriptedResponse | Responder>): ScriptedRequest[] {
  const requests: ScriptedRequest[] = [];
  const transport = scriptedTransport((request) => {
    const operation = `${request.method.toUpperCase()} ${request.url}`;
    const response = responses[operation] ?? identity[operation];
    if (!(operation in identity)) requests.push(request);
    if (!response) console.error(`The test has no response for ${operation}`);
    return typeof response === 'function' ? response(request) : (response ?? { status: 404 });
  });
  replaceTransport(transport);
  return requests;
}

/** A response that waits until the test releases it: `serveApi({ 'POST /cart/items': added.respond })`. */
export function heldBack(response: ScriptedResponse | Responder) {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  const respond: Responder = async (request) => {
    await released;
    return typeof response === 'function' ? response(request) : response;
  };
  return { respond, release };
}

/** Signs a registered user in for this test. Without it the user is a guest. */
export async function signIn(profile: Partial<UserProfile> = {}): Promise<void> {
  const user = { userId: 'ann', type: UserType.REGISTERED, email: 'ann@example.com', ...profile };
  await firstValueFrom(UserStateRepositoryImpl.writeIdentityTokens({ token: user.userId }));
  await firstValueFrom(UserStateRepositoryImpl.writeUserProfile(user));
}

afterEach(() => firstValueFrom(UserStateRepositoryImpl.clear()));
