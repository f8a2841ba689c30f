import type { LoginRequest } from '@client/contract/customer/user';
import { commerceApiUrl, toSandboxPath } from '../addresses';
import { createSandbox } from '../createSandbox';
import { seededPassword } from '../seed/people';

/** For tests: the commerce API of a new sandbox, called over HTTP. */
export function testApi() {
  const sandbox = createSandbox();
  let address = '';
  beforeAll(async () => {
    address = (await sandbox.listen()) + toSandboxPath(commerceApiUrl);
  });
  afterAll(() => sandbox.close());

  /**
   * Returns the response body, for success and errors alike. `operation` looks like "POST /user/vehicles".
   */
  async function send(operation: string, body?: object, token?: string): Promise<unknown> {
    const [method, path] = operation.split(' ');
    const response = await fetch(address + path, {
      method,
      headers: { 'content-type': 'application/json', ...(token && { authorization: `Bearer ${token}` }) },
      body: body && JSON.stringify(body),
    });
    const text = await response.text();
    return text ? JSON.parse(text) : undefined;
  }

  const logIn = async (login: LoginRequest) => ((await send('POST /auth', login)) as { token: string }).token;

  return {
    send,
    /** Returns the token of a new guest. */
    logInGuest: () => logIn({ mode: 'guest' }),
    /** Returns the token of a seeded user, such as "vip". */
    logInAs: (name: string) =>
      logIn({ mode: 'user', logonId: `${name}@example.com`, logonPassword: seededPassword }),
    get world() {
      return sandbox.world;
    },
  };
}
