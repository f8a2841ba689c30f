import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

// Only the bundles replace ramda's index, so no other test would notice a function that the replacement lacks.

const { packages } = JSON.parse(readFileSync('package-lock.json', 'utf8')) as {
  packages: Record<string, { dependencies?: Record<string, string> }>;
};

const readSources = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !file.includes('__tests__'))
    .map((file) => readFileSync(join(folder, file), 'utf8'));

it("has exactly the functions that packages import from ramda's index", () => {
  const imported = Object.entries(packages)
    .filter(([, { dependencies }]) => dependencies?.ramda)
    .flatMap(([folder]) => readSources(join(folder, 'src')))
    .flatMap((source) => [...source.matchAll(/import ([^;']+) from 'ramda'/g)])
    .flatMap(([, names = '']) => names.match(/\w+/g) ?? []);

  expect(new Set(Object.keys(require('@/platform/runtime/ramda')))).toEqual(new Set(imported));
});
