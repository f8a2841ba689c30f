import type { LoginRequest } from '@client/contract/customer/user';
import { commerceApiUrl, toSandboxPath } from '../addresses';
import { createSandbox } from '../createSandbox';
import { seededPassword } from '../seed/people';

/** For tests: the commerce API of a new sandbox, asked over HTTP. */
export function testApi() {
  const sandbox = createSandbox();
  let address = '';
  beforeAll(async () => {
    address = (await sandbox.listen()) + toSandboxPath(commerceApiUrl);
  });
  afterAll(() => sandbox.close());

  /** Gives the body of the answer, be it good or a refusal. Begin as "POST /user/vehicles". */
  async function ask(operation: string, body?: object, token?: string): Promise<unknown> {
    const [method, path] = operation.split(' ');
    const response = await fetch(address + path, {
      method,
      headers: { 'content-type': 'application/json', ...(token && { authorization: `Bearer ${token}` }) },
      body: body && JSON.stringify(body),
    });
    const answer = await response.text();
    return answer ? JSON.parse(answer) : undefined;
  }

  const logIn = async (login: LoginRequest) => ((await ask('POST /auth', login)) as { token: string }).token;

  return {
    ask,
    /** Gives the token of a new guest. */
    logInGuest: () => logIn({ mode: 'guest' }),
    /** Gives the token of one of the seeded people, such as "vip". */
    logInAs: (name: string) =>
      logIn({ mode: 'user', logonId: `${name}@example.com`, logonPassword: seededPassword }),
    get world() {
      return sandbox.world;
    },
  };
}
