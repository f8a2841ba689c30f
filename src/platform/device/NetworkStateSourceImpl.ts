import type { NetworkState, NetworkStateSource } from '@client/core/http/NetworkStateService';
import { addNetworkStateListener, getNetworkStateAsync } from 'expo-network';
import { defer, map } from 'rxjs';
import { platformWarnings } from '../runtime/platformWarnings';

/** The phone's network state; unknown fields are null. */
type PlatformNetworkState = { [Field in keyof NetworkState]: NetworkState[Field] | null };

export function toNetworkState({ isConnected, isInternetReachable }: PlatformNetworkState): NetworkState {
  return {
    isConnected: isConnected ?? undefined,
    isInternetReachable: isInternetReachable ?? undefined,
  };
}

/** How long the phone may take to settle on another network, in milliseconds. */
const SETTLING_TIME = 1000;

/** Tells the API client whether the phone is online. */
export const NetworkStateSourceImpl: NetworkStateSource = {
  addNetworkStateChangeListener(callback) {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const checkAgain = () =>
      getNetworkStateAsync().then(
        (state) => callback(toNetworkState(state)),
        (error) => platformWarnings.report('Could not read the network state', error),
      );
    const subscription = addNetworkStateListener((state) => {
      clearTimeout(timer);
      callback(toNetworkState(state));
      // After a rest, Android may report the loss of the old network last, although another has taken its place.
      if (state.isInternetReachable === false) timer = setTimeout(checkAgain, SETTLING_TIME);
    });
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  },

  fetch: () => defer(getNetworkStateAsync).pipe(map(toNetworkState)),
};
