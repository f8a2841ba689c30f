import { PlainError } from './errors.mjs';
import { runNode } from './processes.mjs';
import { toolPath } from './project.mjs';

export async function runUnitTests() {
  // With --json the counts come on stdout and everything for people on stderr.
  const { code, stdout, stderr } = await runNode([toolPath('jest'), '--json']);
  if (!stdout.startsWith('{')) throw new PlainError(`jest did not run:\n${stderr}${stdout}`);
  const counts = JSON.parse(stdout);
  // Many failures are said twice: once among the rest, then together.
  const [report, summary] = stderr.split('Summary of all failing tests');
  const failed = counts.numFailedTests + counts.numRuntimeErrorTestSuites;
  return {
    passed: counts.numPassedTests,
    failed: failed || (code === 0 ? 0 : 1),
    output: summary ?? report.replaceAll(/^PASS .*\n/gm, ''),
  };
}
