/*
 * Tests the control client and the routes behind it over real HTTP against one listening sandbox.
 * A typical test sets rules through `control`, sends app requests through `call` or `statuses`,
 * and then checks the responses or the journal. Rules and journal entries live in the shared
 * sandbox, so the reset before each test keeps them apart.
 */
import { request } from 'node:http';
import { commerceApiUrl, toSandboxPath } from '../addresses';
import { createSandbox } from '../createSandbox';
import type { Rule } from './rules';
import { sandboxControl } from './sandboxControl';

const sandbox = createSandbox();
let origin: string;
let control: ReturnType<typeof sandboxControl>;
beforeAll(async () => {
  origin = await sandbox.listen();
  control = sandboxControl(origin);
});
// Without this, a rule left unused by one test would hit the calls of the next.
beforeEach(() => control.reset());
afterAll(() => sandbox.close());

const path = '/serverStatus';
const call = (url = commerceApiUrl + path, init?: RequestInit) => fetch(origin + toSandboxPath(url), init);
/**
 * Awaits each call before the next, so the position of a status shows which rule the call met.
 */
const statuses = async (count: number) => {
  const responses = [];
  for (let index = 0; index < count; index += 1) responses.push((await call()).status);
  return responses;
};
const fail = (status: number): Rule['action'] => ({ type: 'fail', status });

describe('rules', () => {
  test('fail a call with the given response', async () => {
    const body = { name: 'LogServiceUnavailableError', message: 'Later' };
    await control.rule({
      path,
      action: {
        type: 'fail',
        status: 503,
        headers: { 'retry-after': '9' },
        body,
      },
    });
    const response = await call();
    expect([response.status, response.headers.get('retry-after')]).toEqual([503, '9']);
    expect(await response.json()).toEqual(body);
  });

  test('reject a call as rate-limited', async () => {
    await control.rule({ path, action: { type: 'tooMany', retryAfter: 3 } });
    const response = await call();
    expect([response.status, response.headers.get('retry-after')]).toEqual([429, '3']);
    expect(await response.json()).toEqual({ name: 'TooManyRequestsError', message: 'Too many requests' });
  });

  test('delay a call, which then succeeds', async () => {
    await control.rule({ path, action: { type: 'delay', ms: 80 } });
    const start = performance.now();
    expect((await call()).status).toBe(200);
    // The limit lies a little below the 80 ms delay to allow for timer and clock rounding.
    expect(performance.now() - start).toBeGreaterThan(75);
  });

  test('let a delayed call go when the rules are removed', async () => {
    await control.rule({ path, action: { type: 'delay', ms: 60_000 } });
    const response = call();
    // Polls until the request has reached the journal. If the rules were cleared before it
    // arrived, it would never meet the delay and the test would prove nothing.
    while ((await control.journal(path)).length === 0);
    await control.clearRules();
    expect((await response).status).toBe(200);
  });

  // The POST row covers a request whose body has already been read when its connection is cut.
  test.each([
    ['GET', path, undefined],
    ['POST', '/auth', '{"mode":"guest"}'],
  ])('cut a %s off before it gets a response', async (method, path, body) => {
    await control.rule({ path, action: { type: 'cut' } });
    await expect(call(commerceApiUrl + path, { method, body })).rejects.toThrow('fetch failed');
    expect(await control.journal()).toMatchObject([{ status: 'cut' }]);
  });

  // The cut lets half of the first chunk through. `{"status":200}` has 14 characters, so 7 arrive:
  // `{"statu`. The browser case starts from two spaces, so one arrives.
  test.each([
    ['in mid-body', { midBody: true }, {}, '{"statu'],
    [
      'for a browser after the head, or it would send the call again',
      {},
      { 'sec-fetch-site': 'same-origin' },
      ' ',
    ],
  ])('cut a call off %s', async (_case, options, headers, begun) => {
    await control.rule({ path, action: { type: 'cut', ...options } });
    // Uses Node's own `request` to keep the text received before the break. A broken response
    // resolves too, with its error message, so that text and outcome can be compared together.
    const received = await new Promise((resolve) => {
      let text = '';
      request(origin + toSandboxPath(commerceApiUrl + path), { headers }, (response) => {
        response.on('data', (chunk) => (text += chunk));
        response.on('error', (error) => resolve([text, error.message]));
        response.on('end', () => resolve([text, 'complete']));
      }).end();
    });
    expect(received).toEqual([begun, 'aborted']);
    expect(await control.journal()).toMatchObject([{ status: 'cut' }]);
  });

  // The first rule answers two calls and is removed, the second answers one by its default
  // `times`, and the last takes the rest. 'always' becomes infinity, which counting down never
  // brings to zero, so only clearing removes that rule.
  test('apply in order, each for its number of calls', async () => {
    await control.rule({ path, times: 2, action: fail(501) });
    await control.rule({ path: '/server*', action: fail(502) });
    await control.rule({ path: '*', times: 'always', action: fail(503) });
    expect(await statuses(5)).toEqual([501, 501, 502, 503, 503]);
    await control.clearRules();
    expect(await statuses(1)).toEqual([200]);
  });

  // The GET calls pass over the POST rule. The delay takes the first and lets it succeed, the next
  // two fail with the default 500, and the fourth finds no matching rule left.
  test('have short forms', async () => {
    await control.fail(`POST ${path}`, { status: 501 });
    await control.delay(path, 1);
    await control.fail(`GET ${path}`, { times: 2 });
    expect(await statuses(4)).toEqual([200, 500, 500, 200]);
    await control.cut('*');
    await expect(call()).rejects.toThrow('fetch failed');
  });

  test('leave calls of another method, host or path alone', async () => {
    await control.rule({ path, method: 'POST', action: fail(500) });
    await control.rule({ path, host: 'elsewhere.example', action: fail(500) });
    // Patterns must match the whole path, so '/server' does not cover '/serverStatus'.
    await control.rule({ path: '/server', action: fail(500) });
    expect(await statuses(1)).toEqual([200]);
    // The host rule is still unused after the call above, and matches here because the query is
    // ignored.
    expect((await call(`https://elsewhere.example${path}?a=1`)).status).toBe(500);
  });

  // The last row misspells `times`; the strict schema refuses the unknown key instead of ignoring
  // it.
  test.each([
    [{ path: 'serverStatus', action: { type: 'cut' } }, 'A path begins with "/"'],
    [{ path, action: { type: 'explode' } }, 'action.type'],
    [{ path, time: 3, action: { type: 'cut' } }, '"time"'],
  ])('are refused when they make no sense: %j', async (rule, reason) => {
    await expect(control.rule(rule as Rule)).rejects.toThrow(reason);
    // Shows that the refused rule was not stored.
    expect(await statuses(1)).toEqual([200]);
  });
});

describe('the journal', () => {
  test('holds what the app sent', async () => {
    // The unescaped brackets check that the journal gives the address back as it was sent.
    const url = `${commerceApiUrl}/cart/items?a[b]=1`;
    await call(url, {
      method: 'POST',
      headers: { 'content-type': 'application/json', 'x-a': 'b' },
      body: '{"c":[1]}',
    });
    // Even a call to a host without a service is recorded, and its form body is kept as text.
    await call('https://media.example/upload', { method: 'POST', body: new URLSearchParams({ d: 'e' }) });
    expect(await control.journal()).toEqual([
      {
        time: expect.stringMatching(/^\d{4}-.*Z$/),
        method: 'POST',
        url,
        headers: expect.objectContaining({ 'x-a': 'b' }),
        body: { c: [1] },
        status: 403,
      },
      expect.objectContaining({ url: 'https://media.example/upload', body: 'd=e' }),
    ]);
    // The pattern is compared with the path after the commerce API's prefix, and the upload does
    // not match it.
    expect(await control.journal('/cart/*')).toHaveLength(1);
    await control.clearJournal();
    expect(await control.journal()).toEqual([]);
  });

  test('records that the app aborted a call', async () => {
    await control.rule({ path, action: { type: 'delay', ms: 60_000 } });
    // The app gives up after 50 ms, long before the delay of 60 seconds ends.
    await expect(call(undefined, { signal: AbortSignal.timeout(50) })).rejects.toThrow('timeout');
    let [entry] = await control.journal();
    while (!entry?.status) [entry] = await control.journal(); // the server notices the abort a moment later
    expect(entry.status).toBe('aborted');
  });
});

test('a reset puts world, rules and journal back to the start', async () => {
  await control.setFlags({ chat: true });
  expect(sandbox.world.flags).toEqual({ chat: true });
  await control.rule({ path, action: fail(500) });
  await control.reset();
  expect(sandbox.world.flags).toEqual({});
  expect(await control.journal()).toEqual([]);
  // The rule that would fail this call was never used, so a 200 proves that the reset removed it.
  expect(await statuses(1)).toEqual([200]);
});
