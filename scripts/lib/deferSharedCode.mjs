import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * Removes the shared script from a browser build's start-up. The bundler puts everything that two lazy
 * features import into it. Only its URL stays in the page, for src/shell/start/loadSharedCodeLate.web.ts.
 */
export function deferSharedCode(folder) {
  const page = join(folder, 'index.html');
  const script = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/;
  writeFileSync(page, readFileSync(page, 'utf8').replace(script, '<meta name="shared-code" content="$1">'));
}
