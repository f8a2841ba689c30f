/*
 * Measures the compiled code of finished builds and stops the command when a phone's bytecode has
 * grown too large. For each bundle folder that belongs to a requested build, it adds up the
 * matching files and prints their raw and gzipped sizes. The build has to come first, because
 * reading a folder that does not exist throws.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { PlainError } from './errors.mjs';
import { root } from './project.mjs';

const bundles = {
  'Android bytecode': 'dist/native/_expo/static/js/android',
  'iOS bytecode': 'dist/native/_expo/static/js/ios',
  'browser JavaScript': 'dist/web/_expo/static/js/web',
};

const maxBytecodeBytes = 8_000_000;

/** Prints how much code some builds in dist/ hold, and throws if a phone's bytecode is over its limit. */
export function checkSizes(builds) {
  const kilobytes = (bytes) => `${(bytes / 1000).toFixed(0)} kB`.padStart(12);
  console.log(`\n${''.padEnd(20)}${'size'.padStart(12)}${'gzipped'.padStart(12)}`);
  for (const [name, folder] of Object.entries(bundles)) {
    // With builds set to ['native'], both phone folders pass and the dist/web folder is skipped.
    if (!builds.some((build) => folder.startsWith(`dist/${build}/`))) continue;
    const extension = folder.startsWith('dist/native/') ? '.hbc' : '.js';
    const files = readdirSync(join(root, folder))
      .filter((file) => file.endsWith(extension))
      .map((file) => readFileSync(join(root, folder, file)));
    const raw = files.reduce((sum, { length }) => sum + length, 0);
    const zipped = files.reduce((sum, file) => sum + gzipSync(file).length, 0);
    console.log(`${name.padEnd(20)}${kilobytes(raw)}${kilobytes(zipped)}`);
    // The row is printed before this check, so an oversized bundle still shows its size. Exactly
    // 8,000,000 bytes passes.
    if (extension === '.hbc' && raw > maxBytecodeBytes) {
      throw new PlainError(
        `The ${name} is over its limit of ${maxBytecodeBytes / 1e6} MB. The source map in ${folder} lists what it holds.`,
      );
    }
  }
}
