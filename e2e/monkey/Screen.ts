import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { readScreen, type Target, type View } from './readScreen';

/** The developers' tools crash the app on purpose. */
export const offLimits = /debug/i;

const FROZEN_AFTER_MS = 60_000;
/** How long a screen that has just opened still moves. */
const TRANSITION_MS = 250;

const nothing: View = {
  route: '',
  targets: [],
  loading: [],
  texts: [],
  entries: [],
  labels: [],
  isCovered: false,
};

/** What the monkey saw when it last looked. */
export class Screen {
  view = nothing;

  constructor(
    private readonly page: Page,
    private readonly onView: (view: View) => void,
  ) {}

  /** Changes when the screen does. Digits are left out, because countdowns change by themselves. */
  get fingerprint() {
    const { route, targets, texts } = this.view;
    return JSON.stringify([route, targets, texts.join().replace(/\d/g, '')]);
  }

  get isReady() {
    const { loading, targets } = this.view;
    return loading.length === 0 && targets.length > 0;
  }

  /** With `reveal`, scrolls to a control with such a label first. */
  async look(reveal?: RegExp) {
    const timer = new AbortController();
    const view = await Promise.race([
      this.page.evaluate(readScreen, reveal?.source).catch((error) => {
        if (!/context was destroyed/.test(String(error))) throw error;
        return nothing; // the app is restarting
      }),
      wait(FROZEN_AFTER_MS, undefined, timer),
    ]).finally(() => timer.abort());
    if (!view) throw new Error('The page is frozen');
    this.view = { ...view, targets: view.targets.filter(({ label }) => !offLimits.test(label)) };
    this.onView(this.view);
  }

  /** Scrolls to the last control with such a label. Waits for it only as long as the screen loads or moves. */
  async find(label: RegExp): Promise<Target | undefined> {
    for (let tries = 1; ; tries += 1) {
      await this.look(label);
      const target = this.view.targets.filter((candidate) => label.test(candidate.label)).at(-1);
      if (target || tries === 3) return target;
      await this.settle(5000);
    }
  }

  /** Looks until nothing loads or moves, or the time is up. */
  async settle(limitMs: number) {
    const deadline = Date.now() + limitMs;
    let openedAt = 0;
    for (let looks = 1; ; looks += 1) {
      const [{ route }, before] = [this.view, this.fingerprint];
      await this.look();
      if (this.view.route !== route) openedAt = Date.now();
      const isStill = looks > 1 && this.fingerprint === before && Date.now() - openedAt > TRANSITION_MS;
      if ((isStill && this.isReady) || Date.now() >= deadline) return;
      await wait(Math.min(50 * looks, 250));
    }
  }
}
