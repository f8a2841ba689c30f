import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import type { LogRequest } from '@client/contract/content/log';
import { navigationOf, openAboveHome } from '../navigationOf';
import type { Bundle } from './bundles';
import { findSilentControls } from './findSilentControls';
import type { Device } from './native/device';
import { createEngine } from './native/engine';
import { linkModules } from './native/linkModules';
import { createNetwork } from './native/network';
import { createViews, textOf, type View } from './native/views';

/** A string matches a whole text, label, placeholder or test id; use a regular expression for a part of it. */
type Name = string | RegExp;

export type App = ReturnType<typeof startApp>;

interface Options extends Pick<Device, 'os' | 'storage'> {
  bundle: Bundle;
  sandboxOrigin: string;
}

const TIMEOUT = 20_000;
const POLL_INTERVAL = 20;

const namesOf = (view: View) =>
  [
    view.type === 'RCTText' && textOf(view),
    view.props.accessibilityLabel,
    view.props.placeholder,
    view.props.testID,
  ].filter((name) => typeof name === 'string');
const isNamed = (view: View, name: Name) =>
  namesOf(view).some((own) => (typeof name === 'string' ? own === name : name.test(own)));

/** Starts a bundle on a stand-in phone. Every step waits until it is possible, and throws the faults found so far. */
export function startApp({ os, bundle, storage, sandboxOrigin }: Options) {
  const faults = new Set<string>();
  const reportFault = (fault: string) => void faults.add(fault);
  const engine = createEngine(reportFault);
  const routesItself = bundle.url.startsWith(sandboxOrigin);
  const network = createNetwork(engine, { sandboxOrigin, routesItself, reportFault });
  const views = createViews(engine, reportFault);
  const modules = linkModules({ os, engine, network, storage, bundleUrl: bundle.url }, reportFault);
  engine.start(bundle.code, bundle.url, { ...modules, ...views.globals });

  function throwFaults() {
    const found = [...faults];
    faults.clear();
    if (found.length > 0) assert.fail(found.join('\n'));
  }

  async function waitFor<Found>(what: Name, find: () => Found | undefined | false): Promise<Found> {
    for (const deadline = Date.now() + TIMEOUT; Date.now() < deadline; ) {
      await wait(POLL_INTERVAL);
      throwFaults();
      const found = find();
      if (found) return found;
    }
    const shown = new Set(views.shown().flatMap(namesOf));
    assert.fail(`Waited in vain for ${what}. The screen shows: ${[...shown].join(' | ')}`);
  }

  // The last match wins: dialogs and trays come after the screen that they cover.
  const findView = (name: Name, among = views.reachable) =>
    waitFor(name, () => among().findLast((view) => isNamed(view, name)));
  const findField = (name: Name) =>
    findView(name, () => views.reachable().filter(({ type }) => type.includes('TextInput')));

  /** Waits until no request has been under way for a few frames. */
  async function settle() {
    let quietPolls = 0;
    await waitFor('all responses', () => {
      quietPolls = network.isIdle() ? quietPolls + 1 : 0;
      return quietPolls >= 4;
    });
  }

  const findScreen = () => views.shown().find(({ type }) => type === 'RNSScreen');

  let eventCount = 0;
  let tapCount = 0;

  return {
    stop: engine.stop,
    settle,
    countCommits: views.countCommits,
    scrollToEnd: views.scrollToEnd,
    see: (name: Name) => findView(name, views.shown),

    /** Waits until a route's screen is mounted on top of the stack. Its id is the route's key: "<name>-<random>". */
    reach: (route: string) =>
      waitFor(`the screen ${route}`, () => String(findScreen()?.props.screenId).startsWith(`${route}-`)),

    /** What the open screen offers only to those who see it and touch it. */
    findSilentControls: () => findSilentControls(findScreen() ?? assert.fail('No screen is open'), os),

    /** Opens a screen with only Home below it. */
    async open(name: string, params?: object) {
      const navigation = await waitFor('the first screen', () => navigationOf(findScreen()?.fiber));
      engine.call(() => openAboveHome(navigation, { name, params }));
    },

    async tap(name: Name) {
      await findView(name);
      await settle();
      const view = await findView(name);
      // A second apart, since all taps are at one spot: the app ignores the second tap of a double tap.
      const touch = { identifier: 0, target: view.tag, pageX: 5, pageY: 5, timestamp: ++tapCount * 1000 };
      views.send(view, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] });
      views.send(view, 'topTouchEnd', { ...touch, touches: [], changedTouches: [touch] });
    },

    /** Replaces the text of a field. With `submit`, presses the keyboard's return key afterwards. */
    async type(name: Name, text: string, { submit = false } = {}) {
      views.send(await findField(name), 'topFocus');
      views.send(await findField(name), 'topChange', { text, eventCount: ++eventCount });
      views.send(await findField(name), submit ? 'topSubmitEditing' : 'topBlur', { text });
    },

    /** Posts a message to the app, as the page of the last web view would. */
    async postFromPage(data: string) {
      const page = await waitFor('a web view', () =>
        views.reachable().findLast(({ type }) => type === 'RNCWebView'),
      );
      views.send(page, 'topMessage', { data });
    },
    /** Waits until the app has run such a script in a web view, and returns the pattern's group. */
    injected: (pattern: RegExp) => waitFor(pattern, () => views.injectedScript().match(pattern)?.[1]),

    /** Switches to another app, which makes this one send its log. An error that it caught and logged is a fault too. */
    async leave() {
      for (const state of os === 'ios' ? ['inactive', 'background'] : ['background']) {
        engine.emit('appStateDidChange', { app_state: state });
      }
      await settle();
      const logs = network.sent
        .filter(({ url }) => url.endsWith('/log'))
        .flatMap(({ body = '' }) => (JSON.parse(body) as LogRequest).logs);
      assert.ok(logs.length > 0, 'The app has sent no log');
      for (const { message, attributes } of logs) {
        if (attributes?.logLevel === 'error') reportFault(`Logged: ${message} ${JSON.stringify(attributes)}`);
      }
      throwFaults();
    },
  };
}
