import { renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { compileBytecode } from './compileBytecode.mjs';
import { deferSharedCode } from './deferSharedCode.mjs';
import { dropForeignFrames, PlainError } from './errors.mjs';
import { runNode } from './processes.mjs';
import { root, toolPath } from './project.mjs';

/** Keeps Expo's tools offline. Unless "headless", the dev server downloads a debugger of 115 MB. */
export const expoEnvironment = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_UNSTABLE_HEADLESS: '1' };

/**
 * Builds the app for some platforms into dist/<name>. The last good build stays there until the new one is
 * done.
 */
export async function exportApp(name, platforms) {
  const target = join(root, 'dist', name);
  const fresh = `${target}-${process.pid}`;
  const isWeb = platforms.includes('web');
  const args = [
    toolPath('expo'),
    'export',
    '--output-dir',
    fresh,
    ...platforms.flatMap((p) => ['--platform', p]),
    // The JavaScript is kept for e2e/phone, which can't run bytecode.
    ...(isWeb ? [] : ['--no-bytecode', '--no-minify', '--source-maps']),
  ];
  const environment = { ...expoEnvironment, CI: '1', MODULE_LIST: isWeb ? join(fresh, 'modules.json') : '' };
  try {
    const { code, all } = await runNode(args, environment);
    if (code !== 0) throw new PlainError(`The ${name} build failed:\n${dropForeignFrames(all)}`);
    if (isWeb) deferSharedCode(fresh);
    else await Promise.all(platforms.map((platform) => compileBytecode(fresh, platform)));
    rmSync(target, { recursive: true, force: true });
    renameSync(fresh, target);
  } finally {
    rmSync(fresh, { recursive: true, force: true });
  }
}
