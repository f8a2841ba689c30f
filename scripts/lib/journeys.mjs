import { readdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { browserOptions } from './browser.mjs';
import { PlainError } from './errors.mjs';
import { runNode } from './processes.mjs';
import { root } from './project.mjs';

/** Walks through the build in dist/web with a browser. `names` choose some of the files in e2e/. */
export async function runJourneys(names = []) {
  const files = readdirSync(join(root, 'e2e'))
    .filter((file) => file.endsWith('.test.ts'))
    .filter((file) => !names.length || names.some((name) => file.startsWith(name)));
  if (!files.length) throw new PlainError(`No journey in e2e/ is named ${names.join(' or ')}.`);
  await browserOptions(); // unpacks the browser once, before every file asks for it
  // Screenshots of earlier failures. Against a preview, several runs may be going on at once.
  if (!process.env.PREVIEW) rmSync(join(root, 'dist/journeys'), { recursive: true, force: true });
  const { code, stdout, stderr } = await runNode([
    ...['--import', 'tsx', '--test', '--test-timeout=300000'],
    ...['--test-reporter=tap', '--test-reporter-destination=stdout'],
    ...['--test-reporter=spec', '--test-reporter-destination=stderr'],
    ...files.map((file) => join('e2e', file)),
  ]);
  const count = (name) => Number(new RegExp(`^# ${name} (\\d+)$`, 'm').exec(stdout)?.[1] ?? 0);
  const failed = count('fail') + count('cancelled');
  const [output] = stderr.split('\n✖ failing tests:'); // which would say it all again
  return { passed: count('pass'), failed: failed || (code === 0 ? 0 : 1), output };
}
