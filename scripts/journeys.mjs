import { exportApp } from './lib/exportApp.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { runJourneys } from './lib/journeys.mjs';
import { runStep } from './lib/steps.mjs';

await ensureInstalled();
if (!process.env.PREVIEW) await exportApp('web', ['web']);
const { failed } = await runStep('browser journeys', () => runJourneys(process.argv.slice(3)));
process.exitCode = failed ? 1 : 0;
