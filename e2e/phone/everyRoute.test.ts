import assert from 'node:assert/strict';
import { test } from 'node:test';
import { prepareVisits, visitors } from '../everyRoute';
import { systems } from './bundles';
import { createPhone } from './phone';

for (const os of systems) {
  for (const visitor of visitors) {
    test(`${os}: every route opens for ${visitor}`, async (context) => {
      const { shopper, start } = await createPhone(context, os);
      const visits = await prepareVisits(shopper, visitor);
      const app = await start();
      await app.tap('Enable Location');
      for (const { name, params, shows } of visits) {
        await context.test(name, async () => {
          await app.open(name, params);
          await app.reach(name);
          await app.see(shows);
          await app.settle();
          app.scrollToEnd();
          await app.settle();
          assert.deepEqual(app.findSilentControls(), []);
          // It must not have sent the visitor elsewhere meanwhile.
          await app.reach(name);
        });
      }
      await app.leave();
    });
  }
}
