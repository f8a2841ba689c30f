import type { LogRequest } from '@client/contract/content/log';
import type { Page } from 'playwright-core';
import type { JournalEntry } from '../../sandbox/control/JournalEntry';
import { type Action, leaveAndReturn, PATIENCE_MS, pressBackKey, tap } from './actions';
import { secrets as typedSecrets } from './inputs';
import type { Monkey, Report } from './Monkey';
import type { View } from './readScreen';
import { pathOf } from './unreliableSandbox';

const notForShoppers =
  /\b(undefined|NaN|null|Invalid Date)\b|\[object \w+\]|<html>|is not a function|Cannot read prop/;

/** Log records that no failed call explains. */
const programmingError = /"name":"(Type|Reference|Range|Syntax|URI|Empty)Error"/;
const alarmingMessage = /failed to render|Error rendering|should not happen|stream threw|unhandled/i;

/** Creates the checks that run all the time: on what the app shows, sends and throws. */
export function createWatchers(report: Report) {
  const secrets = new Set(typedSecrets);

  function checkForSecrets(place: string, text: string) {
    for (const secret of secrets) {
      const at = text.indexOf(secret);
      if (at >= 0) report(`A secret is in ${place}`, text.slice(Math.max(0, at - 400), at + 100));
    }
  }

  function checkLog({ logs }: LogRequest) {
    checkForSecrets('the log', JSON.stringify(logs));
    for (const { message, attributes } of logs) {
      const { name = '', message: reason = '' } = (attributes?.error ?? {}) as Partial<Error>;
      // An error that was logged among the details arrives there as JSON.
      const errors = [JSON.stringify({ name }), ...Object.values(attributes?.info ?? {})].join();
      if (programmingError.test(errors) || alarmingMessage.test(message)) {
        report(`Logged: ${message}: ${name} ${reason}`, JSON.stringify(attributes));
      }
    }
  }

  return {
    checkView({ route, texts, entries, labels }: View) {
      const text = [...texts, ...entries, ...labels].find((candidate) => notForShoppers.test(candidate));
      if (text) report(`${route} shows "${text}"`);
    },

    checkCall(call: JournalEntry) {
      const token = /^Bearer (.{16,})/.exec(String(call.headers.authorization))?.[1];
      if (token) secrets.add(token);
      if (pathOf(call) === '/log' && call.body) checkLog(call.body as LogRequest);
    },

    async watchPage(page: Page) {
      page.on('pageerror', (error) => report(`Uncaught ${error.name}: ${error.message}`, error.stack));
      page.on('console', (message) => checkForSecrets('the console', message.text()));
      page.on('dialog', (dialog) => {
        report('A typed script ran', dialog.message());
        void dialog.dismiss();
      });
      await page.exposeFunction('onRecordedCall', (call: { sdk: string }) =>
        checkForSecrets(`a call to ${call.sdk}`, JSON.stringify(call)),
      );
    },
  };
}

/**
 * Checks that the app recovers on a good network: that it stops loading, shows something, and reacts to some action.
 * Returns false if it has to be restarted.
 */
export function checkRecovery(monkey: Monkey, { seemsStuck }: { seemsStuck: boolean }) {
  const { sandbox, screen, report } = monkey;
  return sandbox.on('good', async () => {
    if (!screen.isReady) await screen.settle(PATIENCE_MS);
    const { route, texts, targets, loading } = screen.view;
    const shown = texts.slice(0, 30).join(' | ');

    if (loading.length > 0) report(`${route} loads for ever`, `${loading.join(', ')}\n${shown}`);
    else if (texts.length + targets.length === 0) report(`${route} is blank`);
    else if ((seemsStuck || targets.length === 0) && !(await findWayOut(monkey))) {
      report(`There is no way out of ${route}`, shown);
    } else return true;
    return false;
  });
}

async function findWayOut(monkey: Monkey) {
  const { screen, os, note } = monkey;
  const before = screen.fingerprint;
  const attempts: Action[] = [
    ...screen.view.targets.map((target) => () => tap(monkey, target)),
    ...(os === 'android' ? [pressBackKey] : []),
    leaveAndReturn,
  ];
  note('look for a way out');
  for (const attempt of attempts) {
    await attempt(monkey);
    await screen.settle(2000);
    if (screen.fingerprint !== before) return true;
  }
  // The maintenance notice has no button: it goes by itself once a retry succeeds.
  const deadline = Date.now() + PATIENCE_MS;
  while (screen.fingerprint === before && Date.now() < deadline) await screen.settle(2000);
  return screen.fingerprint !== before;
}
