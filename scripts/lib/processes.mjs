import { spawn, spawnSync } from 'node:child_process';
import { setTimeout as wait } from 'node:timers/promises';
import { root } from './project.mjs';

const windows = process.platform === 'win32';
const gracePeriod = 3000;
/** The ids of the processes started here. Each leads a process group that includes its children. */
const groups = new Set();

/** Starts a program that is terminated, with its children, when this process exits. */
export function startProgram(command, args, { env, stdio = ['ignore', 'pipe', 'pipe'] } = {}) {
  const child = spawn(command, args, {
    cwd: root,
    env: { ...process.env, ...env },
    stdio,
    detached: !windows,
    shell: windows && command === 'npm',
  });
  groups.add(child.pid);
  child.once('exit', () => {
    if (!stopping) endGroup(child.pid, 'SIGKILL');
  });
  return child;
}

export const startNode = (args, options) => startProgram(process.execPath, args, options);

/** Runs a script with Node to its end and returns its exit code and what it printed. */
export function runNode(args, env) {
  return new Promise((resolve) => {
    const child = startNode(args, { env });
    const output = { stdout: '', stderr: '', all: '' };
    for (const name of ['stdout', 'stderr']) {
      child[name].setEncoding('utf8').on('data', (text) => {
        output[name] += text;
        output.all += text;
      });
    }
    child.once('close', (code, signal) => resolve({ code: code ?? signal, ...output }));
  });
}

let stopping = false;

/** Stops all started programs, gracefully at first, and then exits. */
export async function stopAll(exitCode, reason) {
  if (stopping) return;
  stopping = true;
  if (reason) console.error(reason);
  const deadline = Date.now() + gracePeriod;
  for (const group of groups) endGroup(group, 'SIGTERM');
  while (groups.size && Date.now() < deadline) {
    await wait(50);
    for (const group of groups) endGroup(group, 0);
  }
  process.exit(exitCode);
}

/** Signals a process group, and forgets it once it is empty. Signal 0 only checks whether it still exists. */
function endGroup(group, signal) {
  try {
    if (windows) spawnSync('taskkill', ['/pid', String(group), '/t', '/f']);
    else process.kill(-group, signal);
    if (windows || signal === 'SIGKILL') groups.delete(group);
  } catch {
    groups.delete(group);
  }
}

process.on('SIGINT', () => stopAll(130));
process.on('SIGTERM', () => stopAll(143));
process.on('SIGHUP', () => stopAll(129));
if (process.env.npm_command) {
  // A signal for npm ends npm and its shell, and would leave this process behind.
  const parent = process.ppid;
  setInterval(() => process.ppid !== parent && stopAll(143), 300).unref();
}
process.on('exit', () => {
  for (const group of groups) endGroup(group, 'SIGKILL');
});
