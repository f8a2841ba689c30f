import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import { scriptedTransport } from '@client/core/http/scriptedTransport';
import { type Observable, of } from 'rxjs';
import { APIClient, replaceTransport } from '@/core/api/APIClient';
import { RemoteMaintenanceError } from '../notices/RemoteMaintenanceError';
import { internetIsNotReachable } from './internetIsNotReachable';

function setNetwork(isInternetReachable?: boolean) {
  const { networkStateService } = APIClient;
  const state = { isConnected: true, isInternetReachable };
  networkStateService.updateCurrentNetworkState(state);
  jest.spyOn(networkStateService, 'fetch').mockReturnValue(of(state));
}

/** Collects what the condition has emitted so far. */
function ask(decision$: Observable<boolean>) {
  const answers: boolean[] = [];
  decision$.subscribe((answer) => answers.push(answer));
  return answers;
}

beforeEach(() => {
  replaceTransport(scriptedTransport(() => ({})));
  setNetwork(true);
});

it('retries five times, whichever step of the pipeline fails', () => {
  const shouldRetry = internetIsNotReachable('Test');
  const answers = Array.from({ length: 7 }, () => ask(shouldRetry(new Error('no')))[0]);
  expect(answers).toEqual([true, true, true, true, true, false, false]);
});

it.each([false, undefined])('waits for the internet when its state is %s', (state) => {
  setNetwork(state);
  const answers = ask(internetIsNotReachable('Test')(new Error('no')));
  expect(answers).toEqual([]);
  setNetwork(true);
  expect(answers).toEqual([true]);
});

it('does not count failures for want of the internet', () => {
  const shouldRetry = internetIsNotReachable('Test', 0);
  for (let time = 0; time < 3; time += 1) {
    setNetwork(false);
    const answers = ask(shouldRetry(new NetworkUnreachableError()));
    expect(answers).toEqual([]);
    setNetwork(true);
    expect(answers).toEqual([true]);
  }
  expect(ask(shouldRetry(new Error('no')))).toEqual([false]);
});

it('accepts announced maintenance', () => {
  expect(ask(internetIsNotReachable('Test')(new RemoteMaintenanceError()))).toEqual([false]);
});
