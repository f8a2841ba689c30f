import { setTimeout as wait } from 'node:timers/promises';
import { type Fiber, navigationOf, openAboveHome } from '../navigationOf';
import { compareWithServer, countBelongings, reportLosses } from './comparison';
import { fittingTexts, hostileTexts, links } from './inputs';
import type { Monkey } from './Monkey';
import type { Target } from './readScreen';
import { findStrayTap, forgetTaps } from './strayTaps';
import { isChange, pathOf } from './unreliableSandbox';

/** How long the app may take to start, or to finish loading on a good network. */
export const PATIENCE_MS = 30_000;

export type Action = (monkey: Monkey) => Promise<unknown>;

export function chooseAction({ dice, screen, os }: Monkey): Action {
  const hasField = screen.view.targets.some(({ isField }) => isField);
  const weights: [Action, number][] = [
    [tapSomething, 62],
    [submitForm, hasField ? 15 : 0],
    [tapSomethingTwice, 8],
    [tapSomethingAndGoOn, 5],
    [scroll, 9],
    [goBack, screen.view.route === 'Home' ? 0 : 3],
    [pressBackKey, os === 'android' ? 2 : 0],
    [leaveAndReturn, 1],
    [returnLater, 1],
    [leaveWhileLoading, os === 'android' ? 2 : 0],
    [tapWhileOffline, 2],
    [openAnyRoute, 5],
    [(monkey) => start(monkey, dice.pick(links)), 1],
    [start, 0.2],
  ];
  return dice.pick(weights, ([, weight]) => weight)[0];
}

export function tap({ page, note }: Monkey, { label, x, y }: Target) {
  note(`tap "${label}"`);
  return page.touchscreen.tap(x, y);
}

export async function type({ page, dice, note }: Monkey, { label, x, y }: Target, text: string) {
  note(`type ${JSON.stringify(text.slice(0, 40))} into "${label}"`);
  await page.touchscreen.tap(x, y);
  await page.keyboard.press('ControlOrMeta+a');
  await page.keyboard.press('Backspace');
  const isPasted = text.length >= 20 || dice.chance(0.7);
  await (isPasted ? page.keyboard.insertText(text) : page.keyboard.type(text));
}

/** Starts the app afresh, with a link if one is given. */
export async function start({ shopper, screen, note }: Monkey, link?: string) {
  note(link ? `start with the link ${link}` : 'start');
  const open = async () => (link ? shopper.follow(link) : shopper.open());
  // A step through the browser's history that the app has just begun cancels the first try.
  await open().catch(open);
  await screen.settle(PATIENCE_MS / 3);
}

export function pressBackKey({ page, note }: Monkey) {
  note('press the back key');
  return page.keyboard.press('Escape');
}

export function leaveAndReturn({ shopper, note }: Monkey) {
  note('leave the app and return');
  return shopper.leaveAndReturn();
}

/** Comes back with the prices of another place, at once or on the next day, and expects to find what was entered. */
export async function returnLater({ shopper, sandbox, screen, dice, note, report }: Monkey) {
  const minutes = dice.pick([0, 24 * 60]);
  await screen.settle(3000);
  const { route, entries } = screen.view;
  note(`return after ${minutes} minutes, from another place`);
  await shopper.isAt(dice.pick(['1201', '5502', '9101']));
  await sandbox.on('good', async () => {
    await shopper.leaveAndReturn(minutes);
    await sandbox.rest();
    await screen.settle(3000);
  });
  const { view } = screen;
  const lost = entries.filter((entry) => !view.entries.includes(entry));
  if (view.route === route && !view.isCovered && lost.length > 0)
    report(`${route} forgets what was entered while the shopper is away`, lost.join('\n'));
}

/** A screen that takes long to load must not hold the shopper. */
async function leaveWhileLoading(monkey: Monkey) {
  const { screen, sandbox, report } = monkey;
  await sandbox.on('stalled', async () => {
    await openAnyRoute(monkey);
    await wait(1000);
    await screen.look();
    const { route: opened, loading, isCovered } = screen.view;
    if (loading.length === 0 || opened === 'Home' || isCovered) return;
    await pressBackKey(monkey);
    await wait(1500);
    await screen.look();
    if (screen.view.route === opened) report(`The back key doesn't leave ${opened} while it loads`);
  });
}

async function chooseTarget({ screen, curiosity, dice }: Monkey) {
  if (screen.view.targets.length === 0) await screen.settle(1000);
  return screen.view.targets.length > 0 ? curiosity.chooseTarget(screen.view, dice) : undefined;
}

const chooseText = ({ dice }: Monkey, { label }: Target, hostility: number) =>
  dice.pick(dice.chance(hostility) ? hostileTexts : fittingTexts(label));

async function tapSomething(monkey: Monkey) {
  const target = await chooseTarget(monkey);
  if (!target) return;
  if (!target.isField) return tap(monkey, target);
  await type(monkey, target, chooseText(monkey, target, 0.35));
  if (monkey.dice.chance(0.5)) return;
  monkey.note('press Enter');
  await monkey.page.keyboard.press('Enter');
}

/** Fills every field, scrolling down as it goes, and chooses a state if the form asks for one. */
export async function fillForm(monkey: Monkey, textFor: (field: Target) => string) {
  const { page, screen } = monkey;
  const filled = new Set<string>();
  const findNext = () => screen.view.targets.find(({ isField, label }) => isField && !filled.has(label));
  for (let field = findNext(); field; field = findNext()) {
    filled.add(field.label);
    await type(monkey, field, textFor(field));
    await page.evaluate(() => document.activeElement?.scrollIntoView({ block: 'center' }));
    await screen.settle(500);
  }
  for (const label of [/^State$/, /^(Ohio|OH)$/, /^Done$/]) {
    const target = await screen.find(label);
    if (!target) return;
    await tap(monkey, target);
    await screen.settle(1000);
  }
}

const requiredChoices = [/^Set 4 star/, /^I agree/];
const submitLabel =
  /^(Save|Submit|Continue|Apply|Update|Verify|Join|Link|Post|Create|Sign (In|Up)$|Add (Card|Receipt|Points)|Check Balance|Change Password|Find|Search$|Look)(?! for Later)/;

async function submitForm(monkey: Monkey) {
  await fillForm(monkey, (field) => chooseText(monkey, field, 0.03));
  for (const label of requiredChoices) {
    await monkey.screen.look(label);
    const choice = monkey.screen.view.targets.find((target) => label.test(target.label));
    if (choice) await tap(monkey, choice);
  }
  const button = await monkey.screen.find(submitLabel);
  if (button) await monkey.dice.pick([tap, tapTwice])(monkey, button);
}

async function tapSomethingTwice(monkey: Monkey) {
  const target = await chooseTarget(monkey);
  if (target) await tapTwice(monkey, target);
}

/** Taps again while the first tap's call is under way, and reports a change that is sent twice. */
export async function tapTwice(monkey: Monkey, target: Target) {
  const { page, sandbox, screen, dice } = monkey;
  const [{ route }, firstCall] = [screen.view, sandbox.calls.length];
  await page.evaluate(forgetTaps);
  await sandbox.on('slow', async () => {
    await tap(monkey, target);
    await wait(dice.pick([0, 60, 150, 200, 250, 300, 350]));
    await tap(monkey, { ...target, label: `${target.label} (again)` });
    const pressed = await page.evaluate(findStrayTap);
    if (pressed) {
      const details = `The first pressed "${target.label}", the second "${pressed}"`;
      monkey.report(`A double tap on ${route} reached what the first tap had uncovered`, details);
    }
    await screen.settle(1500);
  });

  const sent = new Set<string>();
  for (const call of sandbox.calls.slice(firstCall).filter(isChange)) {
    // By its nature, a repeated PUT changes nothing.
    if (call.method === 'PUT') continue;
    const request = JSON.stringify([call.method, call.url, call.body]);
    if (sent.has(request))
      monkey.report(`A double tap on ${route} sent ${call.method} ${pathOf(call)} twice`, request);
    // What has failed may be pressed again. A repetition counts even if the server refuses it.
    if (call.status === undefined || String(call.status).startsWith('2')) sent.add(request);
  }
}

async function tapSomethingAndGoOn(monkey: Monkey) {
  const target = await chooseTarget(monkey);
  if (target) await tapAndGoOn(monkey, target);
}

/** Taps, and does something else while the answer is on its way: that of a change is late or lost. */
export async function tapAndGoOn(monkey: Monkey, target: Target) {
  const { sandbox, screen, dice, report } = monkey;
  const belongings = countBelongings(monkey);
  // What opens later may be the answer to an earlier tap.
  const isAnswerDue = sandbox.isChanging();
  sandbox.nextChange = dice.pick(['late', 'lost']);
  const places = await sandbox.on(dice.pick(['good', 'good', 'stalled']), async () => {
    await tap(monkey, target);
    await wait(dice.pick([100, 400, 1000]));
    await screen.look();
    const { route } = screen.view;
    await dice.pick<Action>([
      goBack,
      goBack,
      (visit) => tap(visit, target),
      leaveAndReturn,
      () => wait(1000),
    ])(monkey);
    await wait(500);
    await screen.look();
    return [route, screen.view.route];
  });
  await compareWithServer(monkey);
  sandbox.nextChange = undefined;
  if (!/delete|remove|^sign/i.test(target.label)) reportLosses(monkey, belongings);

  const [left, reached] = places;
  // The outcome of an order is told wherever the shopper is, also after the app has looked for the order for a while.
  const isOutcome = /^(CheckoutError|OrderConfirmation)$/.test(screen.view.route);
  if (!isAnswerDue && !isOutcome && left !== reached && screen.view.route !== reached)
    report(`${screen.view.route} opened by itself above ${reached}`, `The shopper had left ${left}`);
}

async function scroll({ page, dice, note }: Monkey) {
  const distance = dice.pick([300, 600, 600, 5000, -400, -5000]);
  note(`scroll by ${distance}`);
  await page.mouse.move(160, dice.between(200, 450));
  await page.mouse.wheel(0, distance);
}

/** Leaves the screen or modal in front. On Home, which has no way back, it goes on to the search. */
function goBack(monkey: Monkey) {
  const { screen, os, dice } = monkey;
  const wayBack = screen.view.targets.find(({ label }) =>
    /^(Go back|Close|Cancel|Search Parts)/i.test(label),
  );
  return wayBack && (os === 'ios' || dice.chance(0.5)) ? tap(monkey, wayBack) : pressBackKey(monkey);
}

/** The browser's own offline mode would also stop the app's code from loading, which a phone has on board. */
async function tapWhileOffline(monkey: Monkey) {
  const { page, sandbox, dice, note } = monkey;
  const setOnline = (value: boolean) =>
    page.evaluate((isOnline) => {
      Object.defineProperty(navigator, 'onLine', { value: isOnline, configurable: true });
      dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
    }, value);

  note('go offline for a moment');
  await sandbox.on('down', async () => {
    await setOnline(false);
    await tapSomething(monkey);
    await wait(dice.pick([50, 300, 1000]));
  });
  await setOnline(true);
}

/** Opens a screen that random taps would seldom reach. */
export const openAnyRoute = (monkey: Monkey) =>
  openDirectly(monkey, monkey.curiosity.chooseRoute(monkey.shortcuts, monkey.dice));

export async function openDirectly({ page, note }: Monkey, route: Monkey['shortcuts'][number]) {
  const fiber = await page.evaluateHandle((): Fiber | undefined => {
    const control = document.querySelector('#root [role=button]') ?? {};
    return Object.entries<Fiber>(control).find(([key]) => key.startsWith('__reactFiber'))?.[1];
  });
  const navigation = await fiber.evaluateHandle(navigationOf);
  if (!(await navigation.evaluate((found) => found !== undefined))) return;
  note(`open ${route.name} directly`);
  await navigation.evaluate(openAboveHome, route);
}
