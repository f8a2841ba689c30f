import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';
import { browserOptions } from './browser.mjs';
import { PlainError } from './errors.mjs';
import { runNode } from './processes.mjs';
import { root } from './project.mjs';
import { addUp } from './steps.mjs';

const timeoutMs = 300_000;
/** More than there are cores, as a journey also waits: for transitions, toasts and debounced input. */
const maxWorkers = Math.round(availableParallelism() * 1.25);

/** Runs the journeys against the build in dist/web. `names` selects some of the files in e2e/. */
export async function runJourneys(names = []) {
  const files = findTests('e2e', names);
  await browserOptions(); // unpacks the browser once, before every file asks for it
  // Screenshots of earlier failures. Against a preview, several runs may be going on at once.
  if (!process.env.PREVIEW) rmSync(join(root, 'dist/journeys'), { recursive: true, force: true });

  const journeys = files.filter((file) => readFileSync(join(root, file), 'utf8').includes("'./harness'"));
  const others = files.filter((file) => !journeys.includes(file));
  // Node takes longer to load Playwright and the sandbox than most journeys take, so a few processes share them all.
  const marks = mkdtempSync(join(tmpdir(), 'journeys-'));
  process.once('exit', () => rmSync(marks, { recursive: true, force: true }));
  const startWorker = () =>
    runWithReport(['e2e/worker.ts', ...journeys], { JOURNEY_MARKS: marks, JOURNEY_TIMEOUT: `${timeoutMs}` });
  const results = await Promise.all([
    ...Array.from({ length: Math.min(maxWorkers, journeys.length) }, startWorker),
    ...others.map((file) => runTests([file])),
  ]);
  // A file that can't be loaded fails every worker with the same words.
  const failures = new Set(results.filter(({ failed }) => failed).map(({ output }) => output));
  return { ...addUp(results), output: [...failures].join('\n') };
}

/** Runs the phone bundles in dist/native. `names` choose some of the files in e2e/phone/. */
export const runPhoneTests = async (names = []) => runTests(findTests('e2e/phone', names));

function findTests(folder, names) {
  const files = readdirSync(join(root, folder))
    .filter((file) => file.endsWith('.test.ts'))
    .filter((file) => !names.length || names.some((name) => file.startsWith(name)));
  if (!files.length) throw new PlainError(`No test in ${folder}/ is named ${names.join(' or ')}.`);
  return files.map((file) => join(folder, file));
}

/** Runs each file in a process of its own. */
const runTests = (files) => runWithReport(['--test', `--test-timeout=${timeoutMs}`, ...files]);

async function runWithReport(args, environment) {
  const reporters = [
    ...['--test-reporter=tap', '--test-reporter-destination=stdout'],
    ...['--test-reporter=spec', '--test-reporter-destination=stderr'],
  ];
  const { code, stdout, stderr } = await runNode(['--import', 'tsx', ...reporters, ...args], environment);
  const count = (name) => Number(new RegExp(`^# ${name} (\\d+)$`, 'm').exec(stdout)?.[1] ?? 0);
  const failed = count('fail') + count('cancelled');
  // The summary has the reasons. Node 20 gives them before it, too.
  const report = process.version.startsWith('v20.') ? stderr.split('\n✖ failing tests:')[0] : stderr;
  const output =
    typeof code === 'string' ? `${report}\n${code} ended a test process in the middle of a test.` : report;
  return { passed: count('pass'), failed: failed || (code === 0 ? 0 : 1), output };
}
