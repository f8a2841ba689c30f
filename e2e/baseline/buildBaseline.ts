import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expoEnvironment } from '../../scripts/lib/exportApp.mjs';
import { runNode } from '../../scripts/lib/processes.mjs';
import { root, toolPath } from '../../scripts/lib/project.mjs';

const folder = join(root, 'dist/baseline');
// A path that the browser may cache, like the app's own scripts.
const script = '_expo/static/js/web/baseline.js';

/** Builds `main.tsx` for the browser, reusing the app's page from dist/web, and returns the output folder. */
export async function buildBaseline(): Promise<string> {
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(join(folder, script, '..'), { recursive: true });
  const { code, all } = await runNode(
    [
      ...[toolPath('expo'), 'export:embed', '--platform', 'web', '--dev', 'false'],
      ...['--entry-file', 'e2e/baseline/main.tsx'],
      ...['--bundle-output', join(folder, script), '--assets-dest', folder],
    ],
    { ...expoEnvironment, CI: '1' },
  );
  if (code !== 0) throw new Error(`The small app could not be built:\n${all}`);

  const page = readFileSync(join(root, 'dist/web/index.html'), 'utf8');
  const withoutApp = page.replaceAll(/<script src=.*?<\/script>/g, '');
  writeFileSync(
    join(folder, 'index.html'),
    withoutApp.replace('</body>', `<script src="/${script}" defer></script></body>`),
  );
  return folder;
}
