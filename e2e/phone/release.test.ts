import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { test } from 'node:test';
import { listReleaseSources, readReleaseBundle, systems } from './bundles';

// These bundles are built with the sandbox's build values, the only case in which metro.config.js could add the routing.
const skip = process.env.PREVIEW ? 'needs the release bundles' : false;

/** The folders that may be bundled. Everything else is tooling. */
const appFiles = /^\/(src\/|client\/|assets\/|index\.ts$|package\.json$)/;
/** The files among them that are not for phones: the kit's showcase, the browser's files, and tests. */
const notForPhones = [/\/ui\/gallery\//, /\.gallery\./, /\.web\./, /\.test\./, /Fixture\./];
/** Texts that would give away a copy of the routing or of the seed, and a file that has each. */
const sandboxTexts = {
  __sandbox: 'sandbox/phone/addresses.ts',
  'sandbox-images': 'sandbox/seed/products/productRecord.ts',
};

test('what the release bundles must not hold still goes by these names', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).map(
    (file) => `/src/${file.replaceAll('\\', '/')}`,
  );
  for (const pattern of notForPhones) {
    assert.ok(
      files.some((file) => pattern.test(file)),
      `No file matches ${pattern}`,
    );
  }
  for (const [text, file] of Object.entries(sandboxTexts)) {
    assert.ok(readFileSync(file, 'utf8').includes(text), `${file} no longer has "${text}"`);
  }
});

for (const os of systems) {
  test(`${os}: the release bundle holds nothing of the sandbox, the showcase or the tests`, { skip }, () => {
    const own = listReleaseSources(os).filter(
      (file) => file.startsWith('/') && !file.includes('/node_modules/'),
    );
    assert.ok(own.includes('/src/shell/start/main.ts'));
    assert.deepEqual(
      own.filter((file) => !appFiles.test(file) || notForPhones.some((pattern) => pattern.test(file))),
      [],
    );

    const { code } = readReleaseBundle(os);
    assert.deepEqual(
      Object.keys(sandboxTexts).filter((text) => code.includes(text)),
      [],
    );
  });
}
