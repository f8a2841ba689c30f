import type { TestContext } from 'node:test';
import { sandboxControl } from '../../sandbox/control/sandboxControl';
import { createSandbox } from '../../sandbox/createSandbox';
import { createSteps, type Phone } from '../preparation';
import { fetchDevelopmentBundle, readReleaseBundle } from './bundles';
import type { Device } from './native/device';
import { type App, startApp } from './startApp';

/** With `PREVIEW=http://localhost:8081`, the development bundles of `npm start` run instead of the release bundles. */
const preview = process.env.PREVIEW;

/** A phone on which the app has not started yet, with a sandbox of its own. Both end with the test. */
export async function createPhone(test: TestContext, os: Phone['os']) {
  const server = createSandbox({ preview });
  const storage: Device['storage'] = { plain: {}, secure: {} };
  let app: App | undefined;
  test.after(() => {
    app?.stop();
    return server.close();
  });
  const sandboxOrigin = await server.listen();

  return {
    sandbox: sandboxControl(sandboxOrigin),
    /** The same preparation as in the browser's journeys. */
    shopper: createSteps(sandboxOrigin, {
      textSize: 100,
      hasStarted: () => app !== undefined,
      async preload({ plain, secure }) {
        Object.assign(storage.plain, plain);
        Object.assign(storage.secure, secure);
      },
    }),
    /** Starts the app, after `edit` has transformed the bundle's code. */
    async start(edit = (code: string) => code) {
      const { url, code } = preview ? await fetchDevelopmentBundle(os, sandboxOrigin) : readReleaseBundle(os);
      app = startApp({ os, storage, sandboxOrigin, bundle: { url, code: edit(code) } });
      return app;
    },
  };
}
