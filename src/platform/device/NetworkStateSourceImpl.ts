import type { NetworkState, NetworkStateSource } from '@client/core/http/NetworkStateService';
import { addNetworkStateListener, getNetworkStateAsync } from 'expo-network';
import { defer, map } from 'rxjs';

/** The phone's network state; unknown fields are null. */
type PlatformNetworkState = { [Field in keyof NetworkState]: NetworkState[Field] | null };

export function toNetworkState({ isConnected, isInternetReachable }: PlatformNetworkState): NetworkState {
  return {
    isConnected: isConnected ?? undefined,
    isInternetReachable: isInternetReachable ?? undefined,
  };
}

/** Tells the API client whether the phone is online. */
export const NetworkStateSourceImpl: NetworkStateSource = {
  addNetworkStateChangeListener(callback) {
    const subscription = addNetworkStateListener((state) => callback(toNetworkState(state)));
    return () => subscription.remove();
  },

  fetch: () => defer(getNetworkStateAsync).pipe(map(toNetworkState)),
};
