import { BehaviorSubject, type Observable, tap } from 'rxjs';

/** What is known of the device's network; a field has no value until somebody has said. */
export interface NetworkState {
  /** There is a connection; it need not lead to the internet. */
  isConnected?: boolean;
  isInternetReachable?: boolean;
}

/** Where the program that uses the client reads the network's state. */
export interface NetworkStateSource {
  /** Gives the function that stops the listener. */
  addNetworkStateChangeListener(callback: (state: NetworkState) => void): () => void;
  /** Asks anew at each subscription. */
  fetch(): Observable<NetworkState>;
}

/** Keeps the last known state of the network; listens from its construction until `releaseResources`. */
export class NetworkStateService {
  /** Gives a new subscriber the state at once, then every change. */
  readonly currentNetworkState$ = new BehaviorSubject<NetworkState>({
    isConnected: undefined,
    isInternetReachable: undefined,
  });

  private removeNetworkStateChangeListenerCallback: (() => void) | undefined;

  constructor(private readonly networkStateSource: NetworkStateSource) {
    this.removeNetworkStateChangeListenerCallback = networkStateSource.addNetworkStateChangeListener(
      this.onNetworkStateChangeCallback,
    );
  }

  /** Asks the source and passes its answer on, also when nothing has changed. */
  fetch(): Observable<NetworkState> {
    return this.networkStateSource.fetch().pipe(tap((state) => this.updateCurrentNetworkState(state)));
  }

  updateCurrentNetworkState(state: NetworkState): void {
    const current = this.currentNetworkState$.value;
    if (
      state.isConnected !== current.isConnected ||
      state.isInternetReachable !== current.isInternetReachable
    ) {
      this.currentNetworkState$.next(state);
    }
  }

  /** The state stays readable and `fetch` goes on working; only the source's own reports are no longer heard. */
  releaseResources(): void {
    this.removeNetworkStateChangeListener();
  }

  removeNetworkStateChangeListener(): void {
    this.removeNetworkStateChangeListenerCallback?.();
    this.removeNetworkStateChangeListenerCallback = undefined;
  }

  private readonly onNetworkStateChangeCallback = (state: NetworkState) =>
    this.updateCurrentNetworkState(state);
}
