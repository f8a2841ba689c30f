import assert from 'node:assert/strict';
import { test } from 'node:test';
import { systems } from './bundles';
import { createPhone } from './phone';

/** How often React may change the views until the home screen has loaded. See also e2e/startupBudget.test.ts. */
const COMMITS_AT_REST = 20;

const skip = process.env.PREVIEW ? 'only the release bundles can be counted' : false;

for (const os of systems) {
  test(`${os}: the home screen comes to rest within its budget`, { skip }, async (context) => {
    const { start } = await createPhone(context, os);
    const app = await start();
    // The last to arrive of what a guest sees without scrolling.
    await app.see('Brake Job Builder');
    await app.settle();
    const commits = app.countCommits();
    assert.ok(
      commits <= COMMITS_AT_REST,
      `${commits} commits, allowed ${COMMITS_AT_REST}. Home renders what nobody sees yet, or twice for one change.`,
    );
  });
}
