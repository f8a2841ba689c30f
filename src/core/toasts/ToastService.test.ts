import { RiriHttpError } from '@client/contract/errors/RiriHttpError';
import { expectLogged, loggedRecords } from '@test/log';
import { TOAST_FADE, toasts$ } from './Toast';
import { TOAST_DEFAULT_DURATION, ToastService } from './ToastService';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.runAllTimers());

const shown = () => [...toasts$.value].filter(([, phase]) => phase === 'up').map(([toast]) => toast.message);

it.each(['showToast', 'showInformativeToast', 'showWarningToast', 'showErrorToast'] as const)(
  '%s works as a callback',
  (name) => {
    const callback = ToastService[name];
    callback('Saved');
    expect(shown()).toEqual([expect.stringContaining('Saved')]);
    jest.advanceTimersByTime(TOAST_DEFAULT_DURATION + TOAST_FADE);
  },
);

it('shows one toast at a time, each for its own five seconds', () => {
  ToastService.showToast('First');
  jest.advanceTimersByTime(3000);
  ToastService.showToast('Second');
  expect(shown()).toEqual(['Second']);

  // By now the first one would have gone by itself.
  jest.advanceTimersByTime(TOAST_DEFAULT_DURATION - 1);
  expect(shown()).toEqual(['Second']);

  jest.advanceTimersByTime(1 + TOAST_FADE);
  expect(toasts$.value.size).toBe(0);
});

it('reports when a toast appears, starts to hide and has disappeared', () => {
  const said: string[] = [];
  const say = (word: string) => () => said.push(word);
  ToastService.showToast('Saved', {
    delay: 1000,
    duration: 2000,
    onShow: say('up'),
    onHide: say('leaving'),
    onHidden: say('gone'),
  });
  expect(shown()).toEqual([]);
  jest.advanceTimersByTime(1000);
  expect([shown(), said]).toEqual([['Saved'], ['up']]);
  jest.advanceTimersByTime(2000);
  expect(said).toEqual(['up', 'leaving']);
  jest.advanceTimersByTime(TOAST_FADE);
  expect(said).toEqual(['up', 'leaving', 'gone']);
});

it('hides a toast on demand, and one that has not come up yet for good', () => {
  ToastService.hideToast(ToastService.showToast('Now'));
  ToastService.hideToast(ToastService.showToast('Later', { delay: 1000 }));
  jest.advanceTimersByTime(1000);
  expect(toasts$.value.size).toBe(0);
});

const apiError = new RiriHttpError({ status: 400, name: 'InvalidCardError', message: 'Check the card.' });

it.each([
  {
    what: 'a text',
    kind: 'danger',
    error: 'Check the ZIP code.',
    text: 'Oops, something went wrong! Check the ZIP code.',
  },
  {
    what: 'an API error',
    kind: 'danger',
    error: apiError,
    text: 'Oops, something went wrong! Check the card.',
  },
  {
    what: 'another error',
    kind: 'warning',
    error: new Error('socket hang up'),
    text: 'Oops, something went wrong!',
  },
  { what: 'nothing', kind: 'warning', error: undefined, text: 'Oops, something went wrong!' },
])('shows what the user can read of $what as a $kind, and logs it', ({ kind, error, text }) => {
  const toast = kind === 'danger' ? ToastService.showErrorToast(error) : ToastService.showWarningToast(error);
  expect(toast).toMatchObject({ message: text, options: { kind } });
  expect(loggedRecords().at(-1)).toEqual(
    expect.objectContaining({
      logLevel: kind === 'danger' ? 'error' : 'warn',
      ...(typeof error === 'string' && { message: error }),
      ...(error instanceof Error && { error: expect.objectContaining({ message: error.message }) }),
    }),
  );
});

it('logs an informative message at once, even when it shows later', () => {
  ToastService.showInformativeToast('No stores nearby.', { delay: TOAST_DEFAULT_DURATION });
  expectLogged('info', 'No stores nearby.');
});
