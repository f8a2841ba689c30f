import { BehaviorSubject, first, map, type Observable } from 'rxjs';

/** The state of the device's network. A field is undefined until it has been reported. */
export interface NetworkState {
  /** Whether there is a connection, which may not reach the internet. */
  isConnected?: boolean;
  isInternetReachable?: boolean;
}

/** The host program's source of the network state. */
export interface NetworkStateSource {
  /** Returns a function that removes the listener. */
  addNetworkStateChangeListener(callback: (state: NetworkState) => void): () => void;
  /** Reads the current state on each subscription. */
  fetch(): Observable<NetworkState>;
}

/** Keeps the last known state of the network; listens from its construction until `releaseResources`. */
export class NetworkStateService {
  /** Emits the current state on subscription, then every change. */
  readonly currentNetworkState$ = new BehaviorSubject<NetworkState>({
    isConnected: undefined,
    isInternetReachable: undefined,
  });

  /** Emits once, as soon as the internet can be reached. */
  readonly whenReachable$ = this.currentNetworkState$.pipe(
    first(({ isInternetReachable }) => isInternetReachable === true),
  );

  private removeNetworkStateChangeListenerCallback: (() => void) | undefined;
  private isAssumedReachable: boolean | undefined;

  constructor(private readonly networkStateSource: NetworkStateSource) {
    this.removeNetworkStateChangeListenerCallback = networkStateSource.addNetworkStateChangeListener(
      this.onNetworkStateChangeCallback,
    );
  }

  /** Fetches the state from the source and emits it, even when nothing has changed. */
  fetch(): Observable<NetworkState> {
    return this.networkStateSource.fetch().pipe(
      map((state) => {
        this.updateCurrentNetworkState(state);
        return this.currentNetworkState$.value;
      }),
    );
  }

  updateCurrentNetworkState({ isConnected, isInternetReachable }: NetworkState): void {
    if (!isConnected) this.isAssumedReachable = undefined;
    const state = { isConnected, isInternetReachable: this.isAssumedReachable || isInternetReachable };
    const current = this.currentNetworkState$.value;
    if (
      state.isConnected !== current.isConnected ||
      state.isInternetReachable !== current.isInternetReachable
    ) {
      this.currentNetworkState$.next(state);
    }
  }

  /** For a network that only blocks the device's own test: the internet counts as reachable until it disconnects. */
  assumeReachable(): void {
    this.isAssumedReachable = true;
    this.updateCurrentNetworkState(this.currentNetworkState$.value);
  }

  /** Stops listening to the source. The state stays readable and `fetch` still works. */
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
