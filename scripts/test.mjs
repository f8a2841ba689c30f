/*
 * Runs the code checks, the unit tests and the browser journeys, and turns their added counts into
 * the exit code. The web build runs beside the first two, and the journeys start once all of these
 * are done.
 */
import { runChecks } from './lib/checks.mjs';
import { describeError } from './lib/errors.mjs';
import { exportApp } from './lib/exportApp.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { runJourneys } from './lib/journeys.mjs';
import { addUp, runStep } from './lib/steps.mjs';
import { runUnitTests } from './lib/unitTests.mjs';

async function runAll() {
  await ensureInstalled();
  console.log('Checking the code, running the unit tests and building the app for the browser ...');
  const build = exportApp('web', ['web']);
  // The build can fail while the checks still run, and Node would end the process over a rejection
  // that nobody handles yet. `build` itself stays rejected, so the later step still sees the
  // error.
  build.catch(() => {}); // the journeys step reports it
  const results = await Promise.all([runChecks().then(addUp), runStep('unit tests', runUnitTests)]);
  results.push(await runStep('browser journeys', () => build.then(() => runJourneys())));
  return addUp(results);
}

const { passed, failed } = await runAll().catch((error) => {
  console.log(describeError(error));
  return { passed: 0, failed: 1 };
});
process.exitCode = failed ? 1 : 0;
console.log(`Tests: ${passed} passed, ${failed} failed`);
