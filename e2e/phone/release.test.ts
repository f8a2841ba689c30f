import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { test } from 'node:test';
import ts from 'typescript';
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

/**
 * Async arrow functions that take a pattern, a default or a rest parameter. Hermes doesn't wait at their first `await`, so
 * the build has to rewrite them.
 */
function findUnsafeArrows(code: string): string[] {
  const found: string[] = [];
  const visit = (node: ts.Node) => {
    if (
      ts.isArrowFunction(node) &&
      node.modifiers && // only "async" is possible
      node.parameters.some(
        ({ name, initializer, dotDotDotToken }) => initializer || dotDotDotToken || !ts.isIdentifier(name),
      )
    )
      found.push(code.slice(node.pos, node.end).trim().slice(0, 200));
    ts.forEachChild(node, visit);
  };
  visit(ts.createSourceFile('bundle.js', code, ts.ScriptTarget.Latest));
  return found;
}

test('async arrow functions that Hermes gets wrong are noticed', () => {
  const unsafe = ['async ({ a }) => a', 'async ([a]) => a', 'async (a = 1) => a', 'async (...a) => a'];
  const safe = ['async (a, b) => a', 'async a => a', '({ a }) => a', 'async function ({ a }) {}'];
  assert.deepEqual(findUnsafeArrows(`[${[...safe, ...unsafe]}]`), unsafe);
});

for (const os of systems) {
  test(`${os}: the release bundle holds nothing of the sandbox, the showcase or the tests, and no function that Hermes gets wrong`, {
    skip,
  }, () => {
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
    assert.deepEqual(findUnsafeArrows(code), []);
  });
}
