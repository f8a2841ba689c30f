import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Phone } from '../preparation';

type Os = Phone['os'];

export const systems: Os[] = ['android', 'ios'];

export interface Bundle {
  code: string;
  /** A file, or the address of a development bundle. */
  url: string;
}

function findReleaseFile(os: Os) {
  const folder = resolve('dist/native/_expo/static/js', os);
  return join(
    folder,
    readdirSync(folder).find((name) => name.endsWith('.js')) ?? assert.fail(`${folder} has no bundle`),
  );
}

/** Reads the JavaScript from which `npm run build:native` has compiled the bytecode. */
export function readReleaseBundle(os: Os): Bundle {
  const file = findReleaseFile(os);
  return { code: readFileSync(file, 'utf8'), url: pathToFileURL(file).href };
}

/** Lists the files that went into a release bundle, by their paths from the project's root. */
export const listReleaseSources = (os: Os): string[] =>
  JSON.parse(readFileSync(`${findReleaseFile(os)}.map`, 'utf8')).sources;

/** The bundle that a development server at this origin gives a development build. */
export async function fetchDevelopmentBundle(os: Os, origin: string): Promise<Bundle> {
  const url = `${origin}/index.bundle?platform=${os}&dev=true&transform.engine=hermes`;
  const response = await fetch(url);
  const code = await response.text();
  assert.ok(response.ok, code);
  return { code, url };
}
