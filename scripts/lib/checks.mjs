import { runNode } from './processes.mjs';
import { toolPath } from './project.mjs';
import { runStep } from './steps.mjs';

const folders = ['index.ts', 'client', 'src', 'sandbox', 'test', 'e2e', 'scripts'];

/** Checks types, style, layers and dead code in parallel. */
export function runChecks() {
  const tools = {
    types: [toolPath('typescript-native', 'tsc'), '--noEmit'],
    // Editors and the other tools still need the older compiler, which now and then disagrees. It is ten times as slow.
    'types in editors': [
      toolPath('typescript', 'tsc'),
      '--noEmit',
      '--incremental',
      '--tsBuildInfoFile',
      'node_modules/.cache/types.tsbuildinfo',
    ],
    'lint and format': [toolPath('@biomejs/biome', 'biome'), 'check', '--error-on-warnings'],
    'layers and cycles': [
      toolPath('dependency-cruiser', 'depcruise'),
      '--output-type',
      'err-long',
      ...folders,
    ],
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
