import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { root } from './project.mjs';

const bundles = {
  'Android bytecode': 'dist/native/_expo/static/js/android',
  'iOS bytecode': 'dist/native/_expo/static/js/ios',
  'browser JavaScript': 'dist/web/_expo/static/js/web',
};

/** Prints how much code some builds in dist/ hold. */
export function printSizes(builds) {
  const kilobytes = (bytes) => `${(bytes / 1000).toFixed(0)} kB`.padStart(12);
  console.log(`\n${''.padEnd(20)}${'size'.padStart(12)}${'gzipped'.padStart(12)}`);
  for (const [name, folder] of Object.entries(bundles)) {
    if (!builds.some((build) => folder.startsWith(`dist/${build}/`))) continue;
    const files = readdirSync(join(root, folder))
      .filter((file) => /\.(js|hbc)$/.test(file))
      .map((file) => readFileSync(join(root, folder, file)));
    const raw = files.reduce((sum, { length }) => sum + length, 0);
    const zipped = files.reduce((sum, file) => sum + gzipSync(file).length, 0);
    console.log(`${name.padEnd(20)}${kilobytes(raw)}${kilobytes(zipped)}`);
  }
}
