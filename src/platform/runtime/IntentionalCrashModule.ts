import { recordCalls } from '../vendors/recordCalls';

/** The app's own native module for testing how crashes are handled. */
export const IntentionalCrashModule = recordCalls('Intentional crash', {
  doCrashCausedByException() {},
  doCrashCausedByOutOfMemory() {},
  /** Blocks the phone's main thread for ten minutes. */
  triggerANR() {},
});
