/*
 * Builds the web app unless PREVIEW is set, then runs e2e/monkey/main.ts and takes over its exit
 * code.
 */
import { once } from 'node:events';
import { exportApp } from './lib/exportApp.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { startNode } from './lib/processes.mjs';

await ensureInstalled();
if (!process.env.PREVIEW) await exportApp('web', ['web']);
const monkey = startNode(['--import', 'tsx', 'e2e/monkey/main.ts', ...process.argv.slice(3)], {
  stdio: 'inherit',
});
const [code] = await once(monkey, 'exit');
// A child ended by a signal reports null instead of a code, which counts as a failure.
process.exitCode = code ?? 1;
