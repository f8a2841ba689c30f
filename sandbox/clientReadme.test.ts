/*
 * Takes the first fenced code block from the client's README, points its addresses at a listening
 * sandbox, runs it and compares what it logs.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import * as client from '@client/index';
import * as rxjs from 'rxjs';
import environment from '../environments/sandbox.json';
import { toSandboxPath, websiteUrl } from './addresses';
import { createSandbox } from './createSandbox';

const sandbox = createSandbox();
afterAll(() => sandbox.close());

test("the example in the client library's README runs", async () => {
  const origin = await sandbox.listen();
  const [, example = ''] = readFileSync(join(__dirname, '../client/README.md'), 'utf8').split(/```(?:ts)?\n/);
  // Import statements cannot stand inside a function body, so `import { a } from 'rxjs';` becomes
  // `const { a } = libraries['rxjs'];`. The string replacements after it change only the first
  // occurrence of their address.
  const code = example
    .replace(/import (\{.*?\}) from '(.*?)';/gs, "const $1 = libraries['$2'];")
    .replace(
      'https://www.example.com/mobile-api',
      origin + toSandboxPath(websiteUrl + environment.RIRI_URL_SUFFIX),
    )
    .replace('https://cards.example.com', origin + toSandboxPath(environment.CYBERSOURCE_BASE_URL));

  const log = jest.fn();
  const run = new Function('libraries', 'console', `return (async () => { ${code} })();`);
  await run({ './client': client, rxjs }, { log });
  expect(log.mock.calls.flat()).toEqual([
    expect.stringMatching(/^.+: \$\d+\.\d\d$/),
    'order-creation-request',
  ]);
});
