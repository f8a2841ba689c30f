import { APIClient } from '@/core/api/APIClient';

/** Tells the app whether the internet can be reached, as the phone would. */
export const setReachable = (isInternetReachable: boolean): void =>
  APIClient.networkStateService.updateCurrentNetworkState({ isConnected: true, isInternetReachable });
