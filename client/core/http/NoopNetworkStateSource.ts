import { of } from 'rxjs';
import type { NetworkStateSource } from './NetworkStateService';

/** For programs that can't tell the state of their network: it is never known, so never taken for unreachable. */
export class NoopNetworkStateSource implements NetworkStateSource {
  addNetworkStateChangeListener() {
    return () => {};
  }

  fetch() {
    return of({ isConnected: undefined, isInternetReachable: undefined });
  }
}
