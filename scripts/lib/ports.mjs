import { once } from 'node:events';
import { createServer } from 'node:net';

/** Returns the first free port, starting at `preferred`. */
export async function findFreePort(preferred) {
  for (let port = preferred; ; port += 1) {
    if ((await isFree(port)) && (await isFree(port, '127.0.0.1'))) return port;
  }
}

async function isFree(port, host) {
  const server = createServer();
  try {
    await once(server.listen(port, host), 'listening');
    return true;
  } catch (error) {
    if (error.code === 'EADDRINUSE' || error.code === 'EACCES') return false;
    throw error;
  } finally {
    server.close();
  }
}
