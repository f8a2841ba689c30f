import { recordCalls } from '../vendors/recordCalls';

/** The app's own native module by which developers try what becomes of crashes. */
export const IntentionalCrashModule = recordCalls('Intentional crash', {
  doCrashCausedByException() {},
  doCrashCausedByOutOfMemory() {},
  /** Blocks the phone's main thread for ten minutes. */
  triggerANR() {},
});
