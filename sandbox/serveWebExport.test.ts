/*
 * Runs a real sandbox over a small web export in a temporary folder and requests its files over
 * HTTP. The files are written before the sandbox is created, and it listens on an origin that the
 * tests learn only in `beforeAll`. Each file has its own content, so a response body shows which
 * one was served.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { get, type IncomingMessage } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { createSandbox } from './createSandbox';

const folder = mkdtempSync(join(tmpdir(), 'web-export-'));
const webRoot = join(folder, 'web');
mkdirSync(join(webRoot, '_expo/static'), { recursive: true });
// Lies beside the web root, not in it, so one step up from the root would reach it.
writeFileSync(join(folder, 'secret.txt'), 'secret');
writeFileSync(join(webRoot, 'index.html'), 'start page');
writeFileSync(join(webRoot, 'worker.js'), 'worker');
writeFileSync(join(webRoot, '_expo/static/app-1a2b.js'), 'app');

const sandbox = createSandbox({ webRoot });
let origin: string;
beforeAll(async () => {
  origin = await sandbox.listen();
});
afterAll(async () => {
  await sandbox.close();
  rmSync(folder, { recursive: true });
});

// No file matches `/product/17`, so the start page answers; only paths under `/_expo/static/` may
// be cached for good.
test.each([
  ['/', 'start page', 'text/html; charset=utf-8', 'no-cache'],
  ['/product/17?from=mail', 'start page', 'text/html; charset=utf-8', 'no-cache'],
  ['/worker.js', 'worker', 'text/javascript; charset=utf-8', 'no-cache'],
  ['/_expo/static/app-1a2b.js', 'app', 'text/javascript; charset=utf-8', 'max-age=31536000, immutable'],
])('serves %s', async (path, content, type, caching) => {
  const response = await fetch(origin + path); // fetch requests gzip and unpacks it
  expect(await response.text()).toBe(content);
  const header = (name: string) => response.headers.get(name);
  expect([header('content-type'), header('cache-control'), header('content-encoding')]).toEqual([
    type,
    caching,
    'gzip',
  ]);
});

test('never serves the start page for a missing script', async () => {
  expect((await fetch(`${origin}/_expo/static/app-old.js`)).status).toBe(404);
});

test.each([
  '/../secret.txt',
  '/%2e%2e/secret.txt',
  '/..%2fsecret.txt',
  '/x/..%2f..%2f..%2fsecret.txt',
  '/_expo/static/../../../secret.txt',
  '/..%5csecret.txt',
  '//../secret.txt',
])('lets no request out of its folder: %s', async (path) => {
  // Unlike fetch, this sends the path without normalising it.
  const response = await new Promise<IncomingMessage>((resolve) => get(origin, { path }, resolve));
  // Compares only the body, because a harmless answer may be the start page or a 404.
  expect(await text(response)).not.toBe('secret');
});
