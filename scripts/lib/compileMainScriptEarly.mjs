import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * Tells Chromium to compile a browser build's main script while it downloads, off the main thread. By default
 * each function is compiled at its first call, which is a third of a first visit's work. The phones get the
 * same from their bytecode; other browsers ignore the hint.
 */
export function compileMainScriptEarly(folder) {
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  const address = /<script src="([^"]*\/index-[^"]*)"/.exec(page)?.[1];
  if (!address) throw new Error('The page names no main script.');
  const script = join(folder, address);
  writeFileSync(script, `//# allFunctionsCalledOnLoad\n${readFileSync(script, 'utf8')}`);
}
