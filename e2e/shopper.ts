import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';
import type { RouteName } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { createPreparation, type Phone } from './preparation';

/** A string matches the whole name or text; use a regular expression for a part of it. */
type Name = string | RegExp;
type Role = Parameters<Page['getByRole']>[0];

const controlRoles: Role[] = ['button', 'link', 'tab', 'radio', 'checkbox', 'switch', 'option', 'menuitem'];

const pathOf = (screen: RouteName) => (screen === 'Home' ? '/' : `/${screen}`);

export type Shopper = Awaited<ReturnType<typeof createShopper>>;

/** What a shopper does and sees. Every step waits until it is possible. */
export async function createShopper(page: Page, origin: string, phone: Phone) {
  // Covered screens stay in the page, but are inert. XPath asks only the matches: CSS would measure the whole page.
  const inFront = (found: Locator) =>
    found.locator('xpath=self::*[not(ancestor-or-self::*[@inert])]').filter({ visible: true });
  const byRole = (roles: Role[], name: Name) =>
    roles.map((role) => page.getByRole(role, { name, exact: true })).reduce((all, next) => all.or(next));
  const texts = (words: Name) => inFront(page.getByText(words, { exact: true }));

  // The last match wins: dialogs and trays come after the screen that they cover.
  const control = (name: Name) => inFront(byRole(controlRoles, name)).last();
  const text = (words: Name) => texts(words).last();
  const picker = (name: Name) => inFront(byRole(['combobox'], name)).last();
  const field = (name: Name) =>
    inFront(byRole(['textbox', 'searchbox'], name).or(page.getByPlaceholder(name, { exact: true }))).last();

  let lastTap = { x: 0, y: 0, time: 0 };
  /** Two quick taps at one spot are a double tap, whose second one the app doesn't take for the next screen's button. */
  async function tap(target: Name | Locator) {
    const found = isName(target) ? control(target) : target;
    if (typeof target === 'string') {
      await found.or(picker(target)).first().waitFor();
      const isPicker = !(await found.isVisible()) && (await picker(target).isVisible());
      assert(!isPicker, `"${target}" is a picker: use choose`);
    }
    // Scrolls to it, and looks again if it goes meanwhile, as a spinner's back button does.
    let box: Awaited<ReturnType<Locator['boundingBox']>> = null;
    while (!box) {
      await found.tap({ trial: true });
      box = await found.boundingBox();
    }
    const { x, y, width, height } = box;
    const spot = { x: x + width / 2, y: y + height / 2 };
    const isSameSpot = Math.hypot(spot.x - lastTap.x, spot.y - lastTap.y) < 50;
    if (isSameSpot) await wait(Math.max(0, lastTap.time + 300 - Date.now()));
    await found.tap();
    lastTap = { ...spot, time: Date.now() };
  }

  return {
    ...(await createPreparation(page, origin, phone)),

    /** Starts the app, or restarts it, on a screen with Home below it. */
    async open<Screen extends RouteName>(screen?: Screen, params?: RouteParams[Screen]) {
      const query = new URLSearchParams();
      for (const [key, value] of Object.entries(params ?? {})) {
        if (value !== undefined) query.set(key, JSON.stringify(value));
      }
      await page.goto(`${pathOf(screen ?? 'Home')}${query.size > 0 ? `?${query}` : ''}`);
    },
    /** Starts the app with a link, as another app would. */
    follow: (link: string) => page.goto(`/?${new URLSearchParams({ link })}`),
    /** Switches to another app and back, at once or so many minutes later. */
    leaveAndReturn: (minutes = 0) =>
      page.evaluate((timeAway) => {
        for (const state of ['hidden', 'visible']) {
          Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
          document.dispatchEvent(new Event('visibilitychange'));
          const { now } = Date;
          if (state === 'hidden') Date.now = () => now() + timeAway;
        }
      }, minutes * 60_000),

    /** Taps a control by its accessible name, or anything else by its locator. */
    tap,
    /** Replaces the text of the field with this label or placeholder. */
    async type(name: Name, value: string) {
      // Waits until nothing covers the field, as a finger would have to: a spinner takes the keys that follow.
      await field(name).tap({ trial: true });
      await field(name).fill(value);
    },
    /** Opens a picker and chooses an option. */
    async choose(name: Name, option: Name) {
      await tap(picker(name));
      await tap(inFront(byRole(['radio', 'option'], option)).last());
    },

    /** Waits until a text is shown. */
    see: (target: Name | Locator) => (isName(target) ? text(target) : target).waitFor(),
    /** Waits until a text is gone. A screen that is still opening shows nothing, so `see` something of it first. */
    seeNo: (target: Name | Locator) => (isName(target) ? text(target) : target).waitFor({ state: 'hidden' }),
    /** Waits until a screen is the open one. */
    reach: (screen: RouteName) => page.waitForURL(({ pathname }) => pathname === pathOf(screen)),

    // Locators for everything else. They find only what is in front.
    control,
    text,
    field,
    inFront,
  };
}

const isName = (target: Name | Locator): target is Name =>
  typeof target === 'string' || target instanceof RegExp;
