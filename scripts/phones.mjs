/*
 * Builds the Android and iOS bundles unless PREVIEW is set, checks their size and runs the phone
 * tests on them. An oversized bundle makes checkSizes throw, so the tests then never start.
 */
import { exportApp } from './lib/exportApp.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { runPhoneTests } from './lib/journeys.mjs';
import { checkSizes } from './lib/sizes.mjs';
import { runStep } from './lib/steps.mjs';

await ensureInstalled();
if (!process.env.PREVIEW) {
  console.log('Building the app for Android and iOS ...');
  await exportApp('native', ['android', 'ios']);
  checkSizes(['native']);
}
const { passed, failed } = await runStep('phone bundles', () => runPhoneTests(process.argv.slice(3)));
process.exitCode = failed ? 1 : 0;
console.log(`Tests: ${passed} passed, ${failed} failed`);
