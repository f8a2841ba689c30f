import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import { scriptedTransport } from '@client/core/http/scriptedTransport';
import { type Observable, of } from 'rxjs';
import { APIClient, replaceTransport } from '@/core/api/APIClient';
import { internetIsNotReachable } from './internetIsNotReachable';
import { RemoteMaintenanceError } from './RemoteMaintenanceError';

function setNetwork(isInternetReachable?: boolean) {
  const { networkStateService } = APIClient;
  const state = { isConnected: true, isInternetReachable };
  networkStateService.updateCurrentNetworkState(state);
  jest.spyOn(networkStateService, 'fetch').mockReturnValue(of(state));
}

/** Collects what the condition has emitted so far. */
function decide(decision$: Observable<boolean>) {
  const decisions: boolean[] = [];
  decision$.subscribe((answer) => decisions.push(answer));
  return decisions;
}

beforeEach(() => {
  replaceTransport(scriptedTransport(() => ({})));
  setNetwork(true);
});

it('retries five times, whichever step of the pipeline fails', () => {
  const shouldRetry = internetIsNotReachable('Test');
  const decisions = Array.from({ length: 7 }, () => decide(shouldRetry(new Error('no')))[0]);
  expect(decisions).toEqual([true, true, true, true, true, false, false]);
});

it.each([false, undefined])('waits for the internet when its state is %s', (state) => {
  setNetwork(state);
  const decisions = decide(internetIsNotReachable('Test')(new Error('no')));
  expect(decisions).toEqual([]);
  setNetwork(true);
  expect(decisions).toEqual([true]);
});

it('does not count failures for want of the internet', () => {
  const shouldRetry = internetIsNotReachable('Test', 0);
  for (let time = 0; time < 3; time += 1) {
    setNetwork(false);
    const decisions = decide(shouldRetry(new NetworkUnreachableError()));
    expect(decisions).toEqual([]);
    setNetwork(true);
    expect(decisions).toEqual([true]);
  }
  expect(decide(shouldRetry(new Error('no')))).toEqual([false]);
});

it('accepts announced maintenance', () => {
  expect(decide(internetIsNotReachable('Test')(new RemoteMaintenanceError()))).toEqual([false]);
});
