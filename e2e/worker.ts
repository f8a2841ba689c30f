// One of the processes that share the journeys of a run. Each loads all files, and takes the next journey that is free.
import { resolve } from 'node:path';
import { journeysEnded } from './harness';

for (const file of process.argv.slice(2)) require(resolve(file));

// Node's test runner guards neither against an early exit nor against a process that never ends.
let hasEnded = false;
process.on('exit', () => {
  if (hasEnded) return;
  console.error('A worker exited in the middle of a journey.');
  process.exitCode ||= 1;
});
void journeysEnded().then(() => {
  hasEnded = true;
  setTimeout(() => {
    console.error(`A journey left something running: ${process.getActiveResourcesInfo().join(', ')}`);
    process.exit(1);
  }, 60_000).unref();
});
