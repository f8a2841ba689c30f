/*
 * Tests the flag service with a temporary flag file, then checks the sandbox's own flags.json for
 * consistency. The service reads its file at each request, so a test can write the file after the
 * host has been set up.
 */
import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { featureFlags } from './featureFlags';
import { testHost } from './testHost';

const file = join(mkdtempSync(join(tmpdir(), 'flags-')), 'flags.json');

const url = 'https://flags.example';
const request = testHost({ services: { [url]: featureFlags(file) } });

const valuesIn = (flags: Record<string, { value: unknown }>) =>
  Object.fromEntries(Object.entries(flags).map(([key, { value }]) => [key, value]));

test('later sets in use override earlier ones', async () => {
  // Both sets have a delay. As "more" comes later in inUse, its 5 replaces the 2000, while chat is
  // kept from "plain".
  const flags = { inUse: ['plain', 'more'], plain: { chat: false, delay: 2000 }, more: { delay: 5 } };
  writeFileSync(file, JSON.stringify(flags));
  const response = await request(`${url}/msdk/evalx/contexts/e30?withReasons=true`);
  expect(valuesIn(await response.json())).toEqual({ chat: false, delay: 5 });
});

test('the flag file changes only flags that have a default', () => {
  const { inUse, defaults, ...sets } = JSON.parse(readFileSync(join(__dirname, '../flags.json'), 'utf8'));
  // The defaults are put back among the sets because inUse may name them too.
  expect(Object.keys({ defaults, ...sets })).toEqual(expect.arrayContaining(inUse));
  // A misspelt flag in a set has no default and fails here.
  expect(Object.keys(defaults)).toEqual(
    expect.arrayContaining(Object.values<object>(sets).flatMap(Object.keys)),
  );
});
