import { firstValueFrom, of } from 'rxjs';
import { type NetworkState, NetworkStateService } from './NetworkStateService';

it('takes the internet for reachable, when told so, until the network disconnects', async () => {
  const blocked = { isConnected: true, isInternetReachable: false };
  const service = new NetworkStateService({
    addNetworkStateChangeListener: () => () => {},
    fetch: () => of(blocked),
  });
  const published: NetworkState[] = [];
  service.currentNetworkState$.subscribe((state) => published.push(state));

  service.fetch().subscribe();
  service.assumeReachable();
  expect(await firstValueFrom(service.fetch())).toEqual({ isConnected: true, isInternetReachable: true });
  service.updateCurrentNetworkState({ isConnected: false, isInternetReachable: false });
  service.updateCurrentNetworkState(blocked);
  expect(published.map(({ isInternetReachable }) => isInternetReachable)).toEqual([
    undefined,
    false,
    true,
    false,
    false,
  ]);
});

it('publishes each change once, from either source, until it is released', () => {
  const stop = jest.fn();
  let report: (state: NetworkState) => void = () => {};
  const online = { isConnected: true, isInternetReachable: true };
  const offline = { isConnected: false, isInternetReachable: false };
  const service = new NetworkStateService({
    addNetworkStateChangeListener: (callback) => {
      report = callback;
      return stop;
    },
    fetch: () => of({ ...offline }),
  });
  const published: NetworkState[] = [];
  service.currentNetworkState$.subscribe((state) => published.push(state));

  report(online);
  report({ ...online });
  const fetched: NetworkState[] = [];
  service.fetch().subscribe((state) => fetched.push(state));
  service.fetch().subscribe((state) => fetched.push(state));

  expect(fetched).toEqual([offline, offline]);
  expect(published).toEqual([{}, online, offline]);

  service.releaseResources();
  service.releaseResources();
  expect(stop).toHaveBeenCalledTimes(1);
});
