import { toSandboxPath } from '../addresses';
import { createSandbox } from '../createSandbox';

/** For tests: an outside service of a new sandbox, called over HTTP as the app would call it. */
export function testHost(options?: Parameters<typeof createSandbox>[0]) {
  const sandbox = createSandbox(options);
  let origin = '';
  beforeAll(async () => {
    origin = await sandbox.listen();
  });
  afterAll(() => sandbox.close());
  return (url: string, init?: RequestInit) => fetch(origin + toSandboxPath(url), init);
}
