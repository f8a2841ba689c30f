import { PlainError } from './lib/errors.mjs';
import { exportApp } from './lib/exportApp.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { printSizes } from './lib/sizes.mjs';

const platforms = { web: ['web'], native: ['android', 'ios'] };

const name = process.argv[3];
if (!platforms[name]) throw new PlainError(`Say what to build: ${Object.keys(platforms).join(' or ')}.`);
await ensureInstalled();
await exportApp(name, platforms[name]);
printSizes();
