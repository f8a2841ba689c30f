import { once } from 'node:events';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { PlainError } from './lib/errors.mjs';
import { exportApp } from './lib/exportApp.mjs';
import { ensureInstalled } from './lib/install.mjs';
import { startNode } from './lib/processes.mjs';
import { root } from './lib/project.mjs';

const names = process.argv.slice(3);
const benchmarks = ['client', 'src', 'sandbox', 'e2e']
  .flatMap((folder) => readdirSync(join(root, folder), { recursive: true }).map((file) => join(folder, file)))
  .filter((file) => file.endsWith('.bench.ts'))
  .filter((file) => !names.length || names.some((name) => file.includes(name)));
if (!benchmarks.length) throw new PlainError(`There is no benchmark named ${names.join(' or ')}.`);

await ensureInstalled();
if (benchmarks.some((file) => file.startsWith('e2e'))) await exportApp('web', ['web']);
// In sequence, because they measure time.
for (const file of benchmarks) {
  console.log(`\n${file}`);
  const [code] = await once(startNode(['--import', 'tsx', file], { stdio: 'inherit' }), 'exit');
  if (code !== 0) process.exitCode = 1;
}
