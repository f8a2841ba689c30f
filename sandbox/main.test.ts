/*
 * Runs main.ts as a real process to check its startup message and how it ends.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';

test.each(['SIGTERM', 'SIGINT'] as const)(
  'says where it is ready, and ends cleanly on %s',
  async (signal) => {
    // Node itself runs the script, so the signal reaches it directly. Port 0 lets the system pick
    // a free port.
    const server = spawn(process.execPath, ['--import', 'tsx', join(__dirname, 'main.ts')], {
      env: { ...process.env, PORT: '0' },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    const [line] = await once(server.stdout, 'data');
    expect(String(line)).toMatch(/^Sandbox ready on http:\/\/127\.0\.0\.1:\d+\n$/);

    server.kill(signal);
    // Code 0 with no signal means that the process ended by itself and wasn't killed.
    expect(await once(server, 'exit')).toEqual([0, null]);
  },
);
