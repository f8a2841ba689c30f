import { renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { deferSharedCode } from './deferSharedCode.mjs';
import { dropForeignFrames, PlainError } from './errors.mjs';
import { runNode } from './processes.mjs';
import { root, toolPath } from './project.mjs';

/** Keeps Expo's tools to this machine. Unless "headless", the dev server downloads a debugger of 115 MB. */
export const expoEnvironment = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_UNSTABLE_HEADLESS: '1' };

/** Builds the app for some platforms into dist/<name>, which holds the last good build until then. */
export async function exportApp(name, platforms) {
  const target = join(root, 'dist', name);
  const fresh = `${target}-${process.pid}`;
  const args = [
    toolPath('expo'),
    'export',
    '--output-dir',
    fresh,
    ...platforms.flatMap((p) => ['--platform', p]),
  ];
  const isWeb = platforms.includes('web');
  const environment = { ...expoEnvironment, CI: '1', MODULE_LIST: isWeb ? join(fresh, 'modules.json') : '' };
  try {
    const { code, all } = await runNode(args, environment);
    if (code !== 0) throw new PlainError(`The ${name} build failed:\n${dropForeignFrames(all)}`);
    if (isWeb) deferSharedCode(fresh);
    rmSync(target, { recursive: true, force: true });
    renameSync(fresh, target);
  } finally {
    rmSync(fresh, { recursive: true, force: true });
  }
}
