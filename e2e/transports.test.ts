import { after, before, test } from 'node:test';
import { build } from 'esbuild';
import type { Browser, Page } from 'playwright-core';
import { transportCases } from '../client/core/http/transportCases';
import { startTransportServer } from '../client/core/http/transportServer';
import { launchBrowser } from './launchBrowser';

// Phones and browsers use XMLHttpRequest, which the unit tests lack, so the same cases run again here.

const script = `
  import { PrimaryHttpClient } from './client/core/http/PrimaryHttpClient';
  import { SecondaryHttpClient } from './client/core/http/SecondaryHttpClient';
  import { transportCases } from './client/core/http/transportCases';
  const transports = { PrimaryHttpClient, SecondaryHttpClient };
  window.runCase = (transport, index, url) =>
    transportCases[index].run({
      create: (settings) => new transports[transport](settings),
      url,
      isFetch: transport === 'SecondaryHttpClient',
    });
`;

let server: Awaited<ReturnType<typeof startTransportServer>>;
let browser: Browser;
let page: Page;

before(async () => {
  const bundle = await build({
    stdin: { contents: script, resolveDir: '.', loader: 'ts' },
    bundle: true,
    write: false,
    format: 'iife',
  });
  browser = await launchBrowser();
  server = await startTransportServer();
  page = await browser.newPage();
  await page.addScriptTag({ content: bundle.outputFiles[0]?.text });
});
after(async () => {
  await browser.close();
  server.close();
});

for (const transport of ['PrimaryHttpClient', 'SecondaryHttpClient']) {
  for (const [index, { name }] of transportCases.entries()) {
    test(`${transport} in a browser: ${name}`, () =>
      page.evaluate(
        ([transport, index, url]) =>
          (window as unknown as { runCase: (...args: unknown[]) => Promise<void> }).runCase(
            transport,
            index,
            url,
          ),
        [transport, index, server.url] as const,
      ));
  }
}
