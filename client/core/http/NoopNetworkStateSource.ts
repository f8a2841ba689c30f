import { of } from 'rxjs';
import type { NetworkStateSource } from './NetworkStateService';

/**
 * For programs that can't detect their network state: it stays unknown, so it never counts as unreachable.
 */
export class NoopNetworkStateSource implements NetworkStateSource {
  addNetworkStateChangeListener() {
    return () => {};
  }

  fetch() {
    return of({ isConnected: undefined, isInternetReachable: undefined });
  }
}
