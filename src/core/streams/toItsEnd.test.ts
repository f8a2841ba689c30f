import { UserType } from '@client/contract/customer/userEnums';
import { expectLogged, loggedMessages } from '@test/log';
import { Subject, tap } from 'rxjs';
import { APIClient } from '../api/APIClient';
import { toItsEnd } from './toItsEnd';

const identify = (userId: string, userType = UserType.REGISTERED, isReAuthentication = false) =>
  APIClient.auth.setIdentityChangeInfo({ userId, userType, isReAuthentication });

let log: string[];
let change$: Subject<string>;
beforeEach(() => {
  // Ends the changes of earlier tests.
  APIClient.auth.setIdentityChangeInfo(undefined);
  log = [];
  change$ = new Subject();
});

/** Starts a change; `log` records what the one behind it and its listener learn. */
const start = (options?: Parameters<typeof toItsEnd>[1]) =>
  toItsEnd(change$.pipe(tap((result) => log.push(`done: ${result}`))), options).subscribe({
    next: (result) => log.push(`heard: ${result}`),
    complete: () => log.push('heard the end'),
    error: ({ name }) => log.push(`heard a ${name}`),
  });

it('tells its listener the outcome', () => {
  start();
  change$.next('a');
  change$.complete();
  expect(log).toEqual(['done: a', 'heard: a', 'heard the end']);
});

it('goes on without its listener, and reports a failure that nobody hears of', () => {
  const onUnheardError = jest.fn();
  start({ onUnheardError }).unsubscribe();
  change$.next('a');
  const failure = new Error('no answer');
  change$.error(failure);
  expect(log).toEqual(['done: a']);
  expect(onUnheardError.mock.calls).toEqual([[failure]]);
  expectLogged('warn', 'A change failed after its screen had closed', { error: failure });
});

it('takes no failure for unheard because it comes at once', () => {
  const onUnheardError = jest.fn();
  change$.error(new Error('no email'));
  start({ onUnheardError });
  expect(onUnheardError).not.toHaveBeenCalled();
  expect(log).toEqual(['heard a Error']);
  expect(loggedMessages('warn')).toEqual([]);
});

it.each<[string, () => void, boolean]>([
  ['somebody else signs in', () => identify('bob'), true],
  ['the user signs out', () => identify('guest-2', UserType.GUEST), true],
  ["the user's session ends", () => identify('guest-2', UserType.GUEST, true), true],
  ["the user's token is renewed", () => identify('ann', UserType.REGISTERED, true), false],
])('when %s', (_, happen, ends) => {
  identify('ann');
  start();
  happen();
  change$.next('a');
  expect(log).toEqual(ends ? ['heard a CancelError'] : ['done: a', 'heard: a']);
});

it('takes a guest whose session was renewed for the same one', () => {
  identify('guest-1', UserType.GUEST);
  start();
  identify('guest-2', UserType.GUEST, true);
  change$.next('a');
  expect(log).toEqual(['done: a', 'heard: a']);
});

it('goes on when the first user of this start becomes known', () => {
  start();
  identify('guest-1', UserType.GUEST);
  change$.next('a');
  expect(log).toEqual(['done: a', 'heard: a']);
});

it('lets a change that signs somebody in go on', () => {
  identify('guest-1', UserType.GUEST);
  start({ changesUser: true });
  identify('ann');
  change$.next('a');
  expect(log).toEqual(['done: a', 'heard: a']);
});
