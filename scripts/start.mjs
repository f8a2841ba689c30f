/*
 * Starts the sandbox and the Expo web server as child processes, and reports when the first page
 * and its script have been served. Until then `run` collects the output of both in `early`; once
 * that is undefined, new lines go straight to the console. When either process closes, the other
 * is stopped too.
 */
import { createInterface } from 'node:readline';
import { setTimeout as wait } from 'node:timers/promises';
import { dropForeignFrames } from './lib/errors.mjs';
import { expoEnvironment } from './lib/exportApp.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { findFreePort } from './lib/ports.mjs';
import { startNode, stopAll } from './lib/processes.mjs';
import { toolPath } from './lib/project.mjs';

await ensureInstalled();
console.log('Starting the sandbox and the app ...');
const sandboxPort = await findFreePort(4000);
const appPort = await findFreePort(8081);
const address = `http://localhost:${appPort}`;

/** The start-up output of both programs, shown only if they fail to start. */
let early = [];

run('sandbox', [toolPath('tsx'), 'watch', '--clear-screen=false', 'sandbox/main.ts'], { PORT: sandboxPort });
run('app', [toolPath('expo'), 'start', '--web', '--localhost', '--port', String(appPort)], {
  ...expoEnvironment,
  BROWSER: 'none',
  SANDBOX_PORT: sandboxPort,
});

// The bundle is built on first request. Request it now, so that nobody waits at a blank page.
await fetchPatiently('/__sandbox/control/journal');
const page = await (await fetchPatiently('/')).text();
const [, script] = /<script src="([^"]+)"/.exec(page);
const response = await fetchPatiently(script);
// Reading the body to its end waits until the whole bundle has arrived.
await response.text();
if (!response.ok) showEarly();
// After a good start this drops the collected lines unseen, and it switches `run` to printing
// directly.
early = undefined;
console.log(
  `\n${response.ok ? 'The app is ready' : 'The app has errors, see above'}: ${address}\nCtrl-C ends it.\n`,
);

function run(name, args, env) {
  const child = startNode(args, { env: { ...(process.stdout.isTTY && { FORCE_COLOR: '1' }), ...env } });
  for (const stream of [child.stdout, child.stderr]) {
    createInterface({ input: stream }).on('line', (text) => {
      const said = dropForeignFrames(text);
      if (!said.trim()) return;
      const line = `${name.padEnd(7)} | ${said}`;
      if (early) early.push(line);
      else console.log(line);
    });
  }
  child.once('close', () => {
    showEarly();
    void stopAll(1, `The ${name} has stopped, so everything else is stopping too.`);
  });
}

function showEarly() {
  for (const line of early ?? []) console.log(line);
  // A second call prints nothing, so `close` can call this at any time, even long after the start.
  early = undefined;
}

/** Retries until the server responds. */
async function fetchPatiently(path) {
  for (;;) {
    try {
      // An error status also counts as a response and ends the loop; fetch rejects only when no
      // response arrives, such as before the port is open.
      return await fetch(new URL(path, address));
    } catch {
      await wait(100);
    }
  }
}
