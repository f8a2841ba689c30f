import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * Takes the shared script out of a browser build's start. The bundler puts into it whatever two lazy features both
 * import. Only its address stays in the page, for src/shell/start/loadSharedCodeLate.web.ts.
 */
export function deferSharedCode(folder) {
  const page = join(folder, 'index.html');
  const script = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/;
  writeFileSync(page, readFileSync(page, 'utf8').replace(script, '<meta name="shared-code" content="$1">'));
}
