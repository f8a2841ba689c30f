import { PlainError } from './errors.mjs';
import { runNode } from './processes.mjs';
import { toolPath } from './project.mjs';

export async function runUnitTests() {
  // With --json the counts go to stdout and the readable report to stderr.
  const { code, stdout, stderr } = await runNode([toolPath('jest'), '--json']);
  if (!stdout.startsWith('{')) throw new PlainError(`jest did not run:\n${stderr}${stdout}`);
  const counts = JSON.parse(stdout);
  // With many test files, failures are printed twice: inline, and again in a summary.
  const [report, summary] = stderr.split('Summary of all failing tests');
  const failed = counts.numFailedTests + counts.numRuntimeErrorTestSuites;
  return {
    passed: counts.numPassedTests,
    failed: failed || (code === 0 ? 0 : 1),
    output: summary ?? report.replaceAll(/^PASS .*\n/gm, ''),
  };
}
