import { runNode } from './processes.mjs';
import { toolPath } from './project.mjs';
import { runStep } from './steps.mjs';

const typesSeen = 'node_modules/.cache/types.tsbuildinfo';
const folders = ['index.ts', 'client', 'src', 'sandbox', 'test', 'e2e', 'scripts'];

/** Types, style, layers and dead code, side by side. */
export function runChecks() {
  const tools = {
    // Remembers what it found, so that the next check reads only what has changed.
    types: [toolPath('typescript', 'tsc'), '--noEmit', '--incremental', '--tsBuildInfoFile', typesSeen],
    'lint and format': [toolPath('@biomejs/biome', 'biome'), 'check', '--error-on-warnings'],
    'layers and cycles': [toolPath('dependency-cruiser', 'depcruise'), ...folders],
    'dead code': [toolPath('knip')],
  };
  return Promise.all(
    Object.entries(tools).map(([name, args]) =>
      runStep(name, async () => {
        const { code, all } = await runNode(args);
        return code === 0
          ? { passed: 1, failed: 0 }
          : { passed: 0, failed: 1, output: all || `ended with ${code}` };
      }),
    ),
  );
}
