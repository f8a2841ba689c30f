import assert from 'node:assert/strict';
import type { Journey } from './harness';

/** Returns the check that none of the secrets has reached the log, an SDK or the browser's history. */
export async function watchSecrets({ page, sandbox, analytics, shopper }: Journey) {
  const seen: string[] = [];
  await sandbox.setFlags({ 'enable-nr-logs-request-logging': true });
  page.on('console', (message) => seen.push(message.text()));
  page.on('framenavigated', (frame) => !frame.url().includes('?link=') && seen.push(frame.url()));
  return async (...secrets: string[]) => {
    // The app flushes its log when it goes to the background.
    const flushed = page.waitForResponse((response) => response.url().endsWith('/log'));
    await shopper.leaveAndReturn();
    await flushed;
    const log = (await sandbox.journal('/log')).map(({ body }) => body);
    assert.ok(log.length > 0);
    const everything = JSON.stringify([seen, log, analytics.calls]);
    for (const secret of secrets) {
      const found = everything.match(new RegExp(`.{0,150}\\b${secret}\\b`));
      assert.equal(found?.[0], undefined);
    }
  };
}
