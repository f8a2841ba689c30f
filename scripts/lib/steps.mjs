import { performance } from 'node:perf_hooks';
import { describeError } from './errors.mjs';

/**
 * Runs one step of a command and prints a summary line, preceded by its output if anything failed. `run`
 * returns { passed, failed, output }; a step that throws counts as one failure.
 */
export async function runStep(name, run) {
  const start = performance.now();
  const { passed, failed, output } = await run().catch((error) => ({
    passed: 0,
    failed: 1,
    output: describeError(error),
  }));
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  if (failed) console.log(`\n${output.trim()}\n`);
  const result = failed ? `${failed} failed` : passed === 1 ? 'passed' : `${passed} passed`;
  console.log(`${failed ? '✖' : '✔'} ${name}: ${result} (${seconds} s)`);
  return { passed, failed };
}

export const addUp = (results) => ({
  passed: results.reduce((sum, { passed }) => sum + passed, 0),
  failed: results.reduce((sum, { failed }) => sum + failed, 0),
});
