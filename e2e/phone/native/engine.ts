import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';

export type Engine = ReturnType<typeof createEngine>;
export type ReportFault = (fault: string) => void;
export type Callback = (...values: unknown[]) => void;

/** The globals that a bundle defines for the native side to call. */
interface BundleGlobals {
  __rctDeviceEventEmitter: { emit(event: string, payload?: unknown): void };
  ErrorUtils: { setGlobalHandler(handler: (error: unknown) => void): void };
  RN$AppRegistry: { runApplication(name: string, parameters: object): void };
}

const WARNING_LEVEL = 2;
/** Development builds warn of callbacks in a route's params, which the app passes on purpose. */
const intendedWarning = /^Non-serializable values were found in the navigation state/;

/**
 * A JavaScript realm as bare as a phone's: without Node's globals and what Hermes lacks, with the timers and the console
 * hook that React Native's runtime installs. A promise that is rejected unhandled reaches Node, whose test runner fails.
 */
export function createEngine(reportFault: ReportFault) {
  const timers = new Map<number, NodeJS.Timeout>();
  const startTime = performance.now();
  const now = () => performance.now() - startTime;
  let lastTimerId = 0;
  let isStopped = false;

  const reportUncaught = (error: unknown) => reportFault(`Uncaught ${Object(error).stack ?? error}`);

  /** Calls into the app, as the native side does. */
  function call(task: () => void) {
    try {
      if (!isStopped) task();
    } catch (error) {
      reportUncaught(error);
    }
  }

  const timerFunction =
    (repeats: boolean) =>
    (task: Callback, ms = 0, ...values: unknown[]) => {
      const id = ++lastTimerId;
      const run = () => {
        if (!repeats) timers.delete(id);
        call(() => task(...values));
      };
      if (!isStopped) timers.set(id, repeats ? setInterval(run, ms) : setTimeout(run, ms));
      return id;
    };
  const later = timerFunction(false);
  function cancel(id: number) {
    clearTimeout(timers.get(id));
    timers.delete(id);
  }

  const context = createContext({
    RN$Bridgeless: true,
    RN$registerCallableModule() {},
    HermesInternal: { hasPromise: () => true, enablePromiseRejectionTracker() {} },
    TextEncoder,
    atob,
    btoa,
    setTimeout: later,
    setInterval: timerFunction(true),
    requestAnimationFrame: (task: Callback) => later(() => task(now()), 16),
    clearTimeout: cancel,
    clearInterval: cancel,
    cancelAnimationFrame: cancel,
    nativePerformanceNow: now,
    nativeLoggingHook(message: string, level: number) {
      if (level >= WARNING_LEVEL && !intendedWarning.test(message)) reportFault(`Console: ${message}`);
    },
  });
  runInContext('globalThis.window = globalThis.global = globalThis; delete globalThis.WebAssembly;', context);
  runInContext(`{${readFileSync('test/likeHermes.js', 'utf8')}}`, context);
  const app = context as BundleGlobals;

  return {
    call,
    later,
    cancel,
    emit: (event: string, payload?: unknown) => call(() => app.__rctDeviceEventEmitter.emit(event, payload)),

    /** Evaluates a bundle among the globals of the native side, and mounts its root component. */
    start(code: string, filename: string, nativeGlobals: object) {
      Object.assign(context, nativeGlobals);
      call(() => {
        runInContext(code, context, { filename });
        // The app's own handler would only write to its log.
        app.ErrorUtils.setGlobalHandler(reportUncaught);
        app.RN$AppRegistry.runApplication('main', { rootTag: 11, initialProps: {}, fabric: true });
      });
    },

    stop() {
      isStopped = true;
      for (const id of timers.keys()) cancel(id);
    },
  };
}
