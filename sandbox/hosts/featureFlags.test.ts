import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { featureFlags } from './featureFlags';
import { testHost } from './testHost';

const file = join(mkdtempSync(join(tmpdir(), 'flags-')), 'flags.json');
const write = (inUse: string[], chat: boolean) =>
  writeFileSync(file, JSON.stringify({ inUse, plain: { chat, delay: 2000 }, more: { delay: 5 } }));

const url = 'https://flags.example';
const request = testHost({ services: { [url]: featureFlags(file) } });

const valuesIn = (flags: Record<string, { value: unknown }>) =>
  Object.fromEntries(Object.entries(flags).map(([key, { value }]) => [key, value]));

test('later sets in use override earlier ones', async () => {
  write(['plain', 'more'], false);
  const response = await request(`${url}/msdk/evalx/contexts/e30?withReasons=true`);
  expect(valuesIn(await response.json())).toEqual({ chat: false, delay: 5 });
});

test('a listener is notified of a change, but not of a half-written file', async () => {
  write(['plain'], false);
  const response = await request(`${url}/meval/e30`);
  const events = (response.body as ReadableStream<Uint8Array>).getReader();
  const nextEvent = async () => {
    const [, name, data = ''] =
      /^event: (\w+)\ndata: (.*)\n\n$/.exec(String(Buffer.from((await events.read()).value ?? []))) ?? [];
    return { name, flags: valuesIn(JSON.parse(data)) };
  };
  expect(await nextEvent()).toEqual({ name: 'put', flags: { chat: false, delay: 2000 } });

  const complaint = new Promise((resolve) => jest.spyOn(console, 'error').mockImplementation(resolve));
  writeFileSync(file, '{"inUse": [');
  expect(await complaint).toContain("can't be read");

  write(['plain'], true);
  expect(await nextEvent()).toEqual({ name: 'put', flags: { chat: true, delay: 2000 } });
  await events.cancel();
});

test('the flag file changes only flags that have a default', () => {
  const { inUse, defaults, ...sets } = JSON.parse(readFileSync(join(__dirname, '../flags.json'), 'utf8'));
  expect(Object.keys({ defaults, ...sets })).toEqual(expect.arrayContaining(inUse));
  expect(Object.keys(defaults)).toEqual(
    expect.arrayContaining(Object.values<object>(sets).flatMap(Object.keys)),
  );
});
