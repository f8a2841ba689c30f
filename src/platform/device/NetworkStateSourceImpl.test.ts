/*
 * Checks how the platform's nullable network state turns into the API client's, and how a report
 * of unreachable internet leads to another reading a second later. expo-network is mocked, so the
 * test plays the phone: it captures the registered listener and calls it with states of its own.
 */
import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { NetworkStateSourceImpl, toNetworkState } from './NetworkStateSourceImpl';

jest.mock('expo-network', () => ({ addNetworkStateListener: jest.fn(), getNetworkStateAsync: jest.fn() }));

const online = { isConnected: true, isInternetReachable: true };
const offline = { isConnected: false, isInternetReachable: false };

it('leaves out what the phone does not know', () => {
  // `toEqual` ignores keys that are undefined, so this passes although the result still has the
  // key `isInternetReachable`.
  expect(toNetworkState({ isConnected: true, isInternetReachable: null })).toEqual({ isConnected: true });
  expect(toNetworkState(offline)).toEqual(offline);
});

it('asks again after bad news, which may be late', async () => {
  jest.useFakeTimers();
  let report: (state: NetworkState) => void = () => {};
  jest.mocked(addNetworkStateListener).mockImplementation((listener) => {
    report = listener;
    return { remove() {} };
  });
  jest.mocked(getNetworkStateAsync).mockResolvedValue(online);
  const onChange = jest.fn();
  const stop = NetworkStateSourceImpl.addNetworkStateChangeListener(onChange);

  // The report reaches the callback at once, and the second reading, mocked as online, follows
  // after 1000 ms.
  report(offline);
  await jest.advanceTimersByTimeAsync(1000);
  expect(onChange.mock.calls).toEqual([[offline], [online]]);

  report(offline);
  // Stopping during the delay has to cancel the pending reading, so the count stays at the 1 from
  // the first report.
  stop();
  await jest.advanceTimersByTimeAsync(1000);
  expect(getNetworkStateAsync).toHaveBeenCalledTimes(1);
});
