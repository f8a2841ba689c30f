import { recordCalls } from '../vendors/recordCalls';
import { phoneOS } from './phone';

const native = recordCalls('Native tracking', { trackAppShortcutEvent(_title: string) {} });

/** The app's own native module that counts the use of shortcuts. On Android only. */
export const TrackingModule = {
  trackAppShortcutEvent(title: string): void {
    if (phoneOS === 'android') native.trackAppShortcutEvent(title);
  },
};
