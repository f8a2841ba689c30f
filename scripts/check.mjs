import { runChecks } from './lib/checks.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { addUp } from './lib/steps.mjs';

await ensureInstalled();
process.exitCode = addUp(await runChecks()).failed ? 1 : 0;
