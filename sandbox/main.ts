/*
 * Starts the sandbox as a program of its own, configured by environment variables.
 */
import { createSandbox } from './createSandbox';

const { PORT = '4000', HOST, WEB_ROOT } = process.env;

const sandbox = createSandbox({ webRoot: WEB_ROOT });
// Once the sandbox is closed, the process can end by itself. A repeated signal finds no handler
// and ends it at once.
for (const signal of ['SIGTERM', 'SIGINT']) process.once(signal, () => sandbox.close());

sandbox.listen({ port: Number(PORT), host: HOST }).then(
  (origin) => console.log(`Sandbox ready on ${origin}`),
  (error: Error) => {
    console.error(`The sandbox can't start: ${error.message}`);
    // Setting the code instead of exiting lets pending output finish.
    process.exitCode = 1;
  },
);
