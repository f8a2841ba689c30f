import { toNetworkState } from './NetworkStateSourceImpl';

it('leaves out what the phone does not know', () => {
  expect(toNetworkState({ isConnected: true, isInternetReachable: null })).toEqual({ isConnected: true });
  expect(toNetworkState({ isConnected: false, isInternetReachable: false })).toEqual({
    isConnected: false,
    isInternetReachable: false,
  });
});
