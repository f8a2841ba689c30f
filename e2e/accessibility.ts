import { readFileSync } from 'node:fs';
import type { AxeResults, NodeResult, RunOptions } from 'axe-core';
import type { CDPSession, Locator, Page } from 'playwright-core';
import { palette } from '../src/ui/base/palette';
import { isMarked, mark } from './marks';

type Colour = keyof typeof palette;

/** Text colours that the brand's design fixes, with the backgrounds on which they fall short of 4.5 to 1. */
const fixedColours: Partial<Record<Colour, Colour[]>> = {
  // The label of a `Divider`.
  darkGray: ['pure', 'slightGray'],
  // "(Empty)" in the title of the saved-for-later screen.
  lighterVoid: ['pure'],
  // The "Open" badge of the home screen's store card.
  pure: ['mediumGreen'],
};

/** Controls that the design fixes at less than 24 points, by their accessible names. */
const fixedSizes: RegExp[] = [
  // The page indicators of a carousel: a swipe does the same.
  /^Select (Image|Video) \d+$/,
  // Map pins sit at their stores' positions, even when half covered. The list offers the same stores.
  /^Store \d+, /,
];

/**
 * How long a screen may take to settle. One that keeps moving, such as a skeleton, is left for the next step.
 */
const SETTLE_MS = { step: 600, end: 1500 };

const audits = new WeakMap<Page, (settleMs: number) => Promise<void>>();

/**
 * Runs axe-core on what the page shows whenever a journey is about to act on it or leave it. The returned function
 * checks the last screen and throws all serious and critical findings.
 */
export async function watchAccessibility(page: Page) {
  const session = await page.context().newCDPSession(page);
  const findings = new Set<string>();
  const audit = async (settleMs: number) => {
    if (!page.url().startsWith('http')) return;
    try {
      for (const finding of await findViolations(session, settleMs)) findings.add(finding);
    } catch (error) {
      // The app reloaded or left the page meanwhile: there is no screen to judge.
      if (!/context was destroyed|find context|target navigated/i.test(String(error))) throw error;
    }
  };
  audits.set(page, audit);
  auditBeforeActions(page);
  return async () => {
    if (!page.isClosed()) await audit(SETTLE_MS.end);
    if (findings.size) throw new Error(`Accessibility findings:\n\n${[...findings].join('\n\n')}`);
  };
}

let areLocatorsWrapped = false;

/** Playwright has no hook before an action, so its methods are wrapped. */
function auditBeforeActions(page: Page) {
  for (const name of ['goto', 'reload', 'goBack'] as const) {
    const leave: (...args: never[]) => ReturnType<Page['reload']> = page[name].bind(page);
    page[name] = async (...args: unknown[]) => {
      await audits.get(page)?.(SETTLE_MS.step);
      return leave(...(args as never[]));
    };
  }
  if (areLocatorsWrapped) return;
  areLocatorsWrapped = true;
  const prototype = Object.getPrototypeOf(page.locator('body'));
  for (const name of ['tap', 'click', 'fill']) {
    const act = prototype[name];
    prototype[name] = async function (this: Locator, ...args: unknown[]) {
      const options = args[name === 'fill' ? 1 : 0] as
        | { force?: boolean; trial?: boolean; timeout?: number }
        | undefined;
      const audit = audits.get(this.page());
      // A forced action simulates a hasty tap and a trial only waits, so neither is delayed by an audit.
      if (audit && !options?.force && !options?.trial) {
        await this.waitFor({ timeout: options?.timeout });
        await audit(SETTLE_MS.step);
      }
      return act.apply(this, args);
    };
  }
}

async function findViolations(session: CDPSession, settleMs: number) {
  // An isolated world shares the page's DOM but not its globals, so a journey's fake clock cannot stop axe.
  const { frameTree } = await session.send('Page.getFrameTree');
  const { executionContextId: contextId } = await session.send('Page.createIsolatedWorld', {
    frameId: frameTree.frame.id,
    worldName: 'accessibility',
  });
  const evaluate = async <Value>(expression: string): Promise<Value> => {
    const { result, exceptionDetails } = await session.send('Runtime.evaluate', {
      expression,
      contextId,
      awaitPromise: true,
      returnByValue: true,
    });
    if (exceptionDetails) throw new Error(exceptionDetails.exception?.description ?? exceptionDetails.text);
    return result.value;
  };
  // tsx wraps named functions in a call of `__name`.
  await evaluate(`globalThis.__name = (value) => value; globalThis.screenProbe = (${createProbe})(); 0`);

  // Kinds of elements that have passed are marked for the whole run. A screen with nothing else is not checked again.
  const hasNews = async () => !(await evaluate<string[]>('screenProbe.kinds()')).every(isMarked);
  if (!(await hasNews()) || !(await evaluate(`screenProbe.settle(${settleMs})`)) || !(await hasNews()))
    return [];
  if (!(await evaluate('"axe" in globalThis'))) await evaluate(`${axeSource};0`);

  const run = async () => {
    const report = await evaluate<Report | undefined>(`screenProbe.audit(${settleMs})`);
    return report && { kinds: report.kinds, findings: describe(report) };
  };
  const first = await run();
  if (!first) return [];
  if (first.findings.length === 0) {
    for (const kind of first.kinds) mark(kind);
    return [];
  }
  // Only persistent findings count: a pause between two steps of a transition also looks settled.
  await new Promise((resolve) => setTimeout(resolve, 300));
  const second = await run();
  return first.findings.filter((finding) => second?.findings.includes(finding));
}

const axeSource = readFileSync('node_modules/axe-core/axe.min.js', 'utf8');

type Report = {
  place: string;
  kinds: string[];
  violations: AxeResults['violations'];
  names: Record<string, string>;
};

/** Runs in the page, so it can use nothing else of this file. */
function createProbe() {
  const isInUse = (element: Element) => !element.closest('[inert], [aria-hidden="true"]');
  const front = () => [...document.querySelectorAll('[aria-modal="true"]')].at(-1) ?? document.body;

  const backgroundOf = (element: Element | null): string => {
    if (!element) return '';
    const { backgroundColor } = getComputedStyle(element);
    return backgroundColor === 'rgba(0, 0, 0, 0)' ? backgroundOf(element.parentElement) : backgroundColor;
  };

  /** Elements are of the same kind when they differ only in their text. */
  const kinds = () => {
    const [, route] = location.pathname.split('/');
    const screenWidth = innerWidth;
    const root = front();
    const all = [root, ...root.querySelectorAll<HTMLElement>(':not(svg *)')].filter(isInUse) as HTMLElement[];
    const describeKind = (element: HTMLElement) => {
      const { color, backgroundColor, fontSize } = element.style;
      const hasWords = element.firstChild instanceof Text;
      const background = hasWords ? backgroundOf(element) : backgroundColor;
      const look = [element.getAttribute('class'), color, background, fontSize];
      return [
        route,
        screenWidth,
        element.tagName,
        element.role,
        element.getAttributeNames(),
        !element.textContent,
        look,
      ].join();
    };
    return [...new Set(all.map(describeKind))];
  };

  const changesDuring = async (work: () => Promise<unknown>) => {
    let hasChanged = false;
    const observer = new MutationObserver(() => {
      hasChanged = true;
    });
    observer.observe(document.body, {
      subtree: true,
      childList: true,
      attributes: true,
      characterData: true,
    });
    await work();
    observer.disconnect();
    return hasChanged;
  };
  // Counts frames, not milliseconds: on a busy machine, time can pass without an animation advancing.
  const waitFrames = async () => {
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
  };
  const isInTransition = () =>
    // Every screen is inert while one replaces another.
    (!!document.querySelector('main') && !document.querySelector('main:not([inert])')) ||
    document
      .getAnimations()
      .some(
        ({ playState, effect }) => playState === 'running' && effect?.getTiming().iterations !== Infinity,
      );
  const settle = async (ms: number) => {
    const deadline = performance.now() + ms;
    do {
      if (!(await changesDuring(waitFrames)) && !isInTransition()) return true;
    } while (performance.now() < deadline);
    return false;
  };

  const audit = async (ms: number) => {
    const { axe } = globalThis as unknown as { axe: typeof import('axe-core') };
    // Only serious and critical findings count, and axe's public list of rules doesn't say which those are.
    const { rules } = (axe as unknown as { _audit: { rules: { id: string; impact?: string }[] } })._audit;
    const lesserRules = rules.filter(({ impact }) => impact === 'minor' || impact === 'moderate');
    const options: RunOptions = {
      resultTypes: ['violations'],
      iframes: false,
      preload: false,
      rules: {
        ...Object.fromEntries(lesserRules.map(({ id }) => [id, { enabled: false }])),
        'target-size': { enabled: true },
        // Throughout the app, accessible names differ from the visible text ("Update Application Button").
        'label-content-name-mismatch': { enabled: false },
        // Phones scroll to what their screen reader reads, and browsers give such a region the focus themselves.
        'scrollable-region-focusable': { enabled: false },
      },
    };
    for (let attempt = 0; attempt < 3 && (await settle(ms)); attempt++) {
      const report: Report = { place: location.pathname, kinds: kinds(), violations: [], names: {} };
      const hasChanged = await changesDuring(async () => {
        // axe reports nothing on covered screens, but would take its time over them.
        report.violations = (await axe.run({ include: front(), exclude: '[inert]' }, options)).violations;
      });
      if (hasChanged) continue;
      for (const { target } of report.violations.flatMap(({ nodes }) => nodes)) {
        const element = document.querySelector(String(target));
        report.names[String(target)] = element?.ariaLabel ?? element?.textContent ?? '';
      }
      return report;
    }
    return undefined;
  };
  return { kinds, settle, audit };
}

const describe = ({ place, violations, names }: Report) =>
  violations.flatMap(({ id, help, nodes }) =>
    nodes
      .filter(
        (node) => (node.impact === 'serious' || node.impact === 'critical') && !isExempt(id, node, names),
      )
      .map(({ html, target, failureSummary }) => {
        const element = html.replaceAll(/ (class|style)="[^"]*"/g, '').slice(0, 200);
        return `${place}: ${help} (${id})\n${element} ${names[String(target)]?.slice(0, 60)}\n${failureSummary}`;
      }),
  );

function isExempt(rule: string, { any, target }: NodeResult, names: Report['names']) {
  if (rule === 'target-size') {
    const name = names[String(target)] ?? '';
    return fixedSizes.some((pattern) => pattern.test(name));
  }
  if (rule !== 'color-contrast') return false;
  const { fgColor, bgColor } = any[0]?.data ?? {};
  const is = (name: Colour, value: string) => palette[name].toLowerCase() === value;
  return Object.entries(fixedColours).some(
    ([text, backgrounds]) => is(text as Colour, fgColor) && backgrounds.some((name) => is(name, bgColor)),
  );
}
