import { createHash } from 'node:crypto';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { PlainError } from './errors.mjs';
import { startProgram } from './processes.mjs';
import { root } from './project.mjs';

const lock = join(
  tmpdir(),
  `orvmobile-install-${createHash('sha1').update(root).digest('hex').slice(0, 12)}`,
);

/** Installs the packages of package-lock.json unless node_modules holds them already. */
export async function ensureInstalled() {
  if (isInstalled()) return;
  await takeLock();
  try {
    if (isInstalled()) return; // by the command that held the lock before
    console.log('Installing the packages of package-lock.json. This takes about a minute.');
    const args = ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error'];
    const npm = startProgram('npm', args, { stdio: ['ignore', 'inherit', 'inherit'] });
    const code = await new Promise((resolve) => npm.once('exit', resolve).once('error', resolve));
    if (code !== 0) throw new PlainError('The packages could not be installed: see the output of npm above.');
  } finally {
    process.off('exit', releaseLock);
    releaseLock();
  }
}

/**
 * npm leaves a list of what it installed in node_modules. The two lists are compared by content: after a fresh
 * clone or a change of branch, file times say nothing.
 */
function isInstalled() {
  const wanted = readPackages('package-lock.json');
  const present = readPackages('node_modules/.package-lock.json');
  if (!present) return false;
  const same = (path) => present[path]?.version === wanted[path]?.version;
  // npm skips the optional packages that are for other platforms.
  return (
    Object.keys(wanted).every(
      (path) => path === '' || same(path) || (!present[path] && wanted[path].optional),
    ) && Object.keys(present).every(same)
  );
}

function readPackages(file) {
  try {
    return JSON.parse(readFileSync(join(root, file), 'utf8')).packages;
  } catch (error) {
    if (error.code === 'ENOENT') return undefined;
    throw error;
  }
}

/** Two commands started at once must not install over each other: the second waits for the first. */
async function takeLock() {
  for (let hasAnnounced = false; ; ) {
    try {
      writeFileSync(lock, String(process.pid), { flag: 'wx' });
      process.once('exit', releaseLock);
      return;
    } catch (error) {
      if (error.code !== 'EEXIST') throw error;
    }
    const owner = readLock();
    if (owner && !isRunning(owner)) {
      releaseLock();
      continue;
    }
    if (owner && !hasAnnounced) {
      console.log(`Waiting for process ${owner}, which is installing the packages (${lock}).`);
      hasAnnounced = true;
    }
    await wait(300);
  }
}

const releaseLock = () => rmSync(lock, { force: true });

/** Returns the process that holds the lock, or undefined while it is being taken or released. */
function readLock() {
  try {
    return Number(readFileSync(lock, 'utf8')) || undefined;
  } catch (error) {
    if (error.code === 'ENOENT') return undefined;
    throw error;
  }
}

function isRunning(processId) {
  try {
    process.kill(processId, 0);
    return true;
  } catch (error) {
    return error.code === 'EPERM';
  }
}
