import { PlainError } from './lib/errors.mjs';
import { exportApp } from './lib/exportApp.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { checkSizes } from './lib/sizes.mjs';

const platforms = { web: ['web'], native: ['android', 'ios'] };

const names = process.argv.slice(3);
if (!names.length || !names.every((name) => platforms[name])) {
  throw new PlainError(`Say what to build: ${Object.keys(platforms).join(', ')}.`);
}
await ensureInstalled();
for (const name of names) await exportApp(name, platforms[name]);
checkSizes(names);
