// Counts what the finished browser build does before the home screen and until it rests, and explains where the count
// comes from.
import { readFileSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { waitUntilIdle } from './requestRounds';

interface Module {
  id: number;
  kilobytes: number;
  imports: number[];
}

interface Start {
  /** In the order of their evaluation. */
  modules: Module[];
  commits: number;
  scripts: { name: string; kilobytes: number }[];
}

/** Kilobytes evaluated, by package or by file of ours. */
export type Breakdown = Record<string, number>;

export async function measureStart(page: Page) {
  await page.addInitScript(watchStart);
  await page.goto('/');
  await page.waitForFunction('window.measuredStart');
  const { modules, commits, scripts } = await page.evaluate<Start>('window.measuredStart');
  // The last to arrive of what a guest sees without scrolling.
  await page.getByText('Brake Job Builder').waitFor();
  await waitUntilIdle(page);
  const changesAtRest = await page.evaluate<number>('window.countChanges()');

  const files: Record<number, string> = JSON.parse(readFileSync('dist/web/modules.json', 'utf8'));
  const fileOf = ({ id }: Module) => files[id] ?? `module ${id}`;
  const groups = new Map<string, Module[]>();
  for (const module of modules) {
    const group = groupOf(fileOf(module));
    groups.set(group, [...(groups.get(group) ?? []), module]);
  }
  const breakdown: Breakdown = Object.fromEntries(
    [...groups].sort(([a], [b]) => a.localeCompare(b)).map(([group, members]) => [group, weigh(members)]),
  );

  const describeImporter = (group: string) => {
    // Skips the files of packages: the import to change is in one of ours.
    let importer = groups.get(group)?.[0];
    while (importer) {
      const { id }: Module = importer;
      importer = modules.slice(0, modules.indexOf(importer)).find(({ imports }) => imports.includes(id));
      if (importer && !fileOf(importer).includes('node_modules/')) return `, imported by ${fileOf(importer)}`;
    }
    return '';
  };

  const describeGrowth = (before: Breakdown) =>
    Object.entries(breakdown)
      .map(([group, kilobytes]) => ({ group, growth: kilobytes - (before[group] ?? 0) }))
      .filter(({ group, growth }) => growth >= 0.5 || !(group in before))
      .sort((a, b) => b.growth - a.growth)
      .slice(0, 20)
      .map(
        ({ group, growth }) =>
          `  +${growth.toFixed(1)} kB ${group}${group in before ? '' : ` (new${describeImporter(group)})`}`,
      );

  return {
    counts: {
      modules: modules.length,
      evaluatedKilobytes: Math.round(weigh(modules)),
      loadedKilobytes: Math.round(weigh(scripts)),
      commits,
      changesAtRest,
      scripts: scripts.length,
    },
    scripts: scripts.map(({ name }) => name),
    breakdown,
    describeGrowth,
  };
}

const weigh = (items: { kilobytes: number }[]) =>
  Number(items.reduce((sum, { kilobytes }) => sum + kilobytes, 0).toFixed(1));

const groupOf = (file: string) => /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(file)?.[1] ?? file;

/** Runs in the page before the app. It hooks into the bundler's `__d`, which defines a module, and into React's commits. */
function watchStart() {
  type Factory = (...args: unknown[]) => void;
  type Imports = number[] | Record<string, unknown>;
  type Define = (factory: Factory, id: number, imports?: Imports) => void;
  const modules: Module[] = [];
  let commits = 0;
  let changes = 0;
  const elements = new MutationObserver(() => {});
  elements.observe(document, { childList: true, subtree: true });

  let define: Define | undefined;
  const defineWatched: Define = (factory, id, imports) => {
    const watched: Factory = (...args) => {
      const ids = Object.values(imports ?? []).filter((value) => typeof value === 'number');
      modules.push({ id, kilobytes: String(factory).length / 1000, imports: ids });
      factory(...args);
    };
    define?.(watched, id, imports);
  };
  Object.defineProperty(window, '__d', {
    get: () => define && defineWatched,
    set: (value) => {
      define = value;
    },
  });

  const onCommitFiberRoot = () => {
    commits += 1;
    // In a browser, each frame of an animation is a commit too. It adds and removes nothing.
    if (elements.takeRecords().length > 0) changes += 1;
    if ('measuredStart' in window || !document.querySelector('[data-testid="home"]')) return;
    const scripts = (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => name.includes('/_expo/'))
      .map(({ name, decodedBodySize }) => ({
        name: name.replace(/.*\//, ''),
        kilobytes: decodedBodySize / 1000,
      }));
    const measuredStart: Start = { modules: [...modules], commits, scripts };
    Object.assign(window, { measuredStart });
  };
  Object.assign(window, {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: { supportsFiber: true, inject: () => 1, onCommitFiberRoot },
    countChanges: () => changes,
  });
}
