import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { defer, Subject } from 'rxjs';
import { useObservable } from '@/core/streams/useObservable';
import { toasts$ } from '@/core/toasts/Toast';
import { ToastService } from '@/core/toasts/ToastService';
import { ScaledText } from '../base/ScaledText';
import { TryAgain } from './TryAgain';

const failure = () => new Error('Broken');
const isToastUp = () => [...toasts$.value.values()].includes('up');

let answer$ = new Subject<string>();

function Page() {
  const { data, error } = useObservable(() => defer(() => answer$), [], {
    retryOnScreenFocus: false,
    onError: ToastService.showErrorToast,
  });
  return error ? <TryAgain error={error} /> : <ScaledText>{data}</ScaledText>;
}

test('it repeats what has failed, is busy meanwhile, and takes the message about the failure away', () => {
  render(<Page />);
  act(() => answer$.error(failure()));
  expect(isToastUp()).toBe(true);

  answer$ = new Subject();
  fireEvent.press(screen.getByText('Try Again'));
  expect(screen.getByRole('button', { busy: true })).toBeVisible();
  expect(isToastUp()).toBe(false);

  act(() => answer$.error(failure()));
  expect(screen.getByRole('button', { busy: false })).toBeVisible();
  // The toast doesn't stay.
  expect(screen.getByText('We could not load this.')).toBeVisible();

  answer$ = new Subject();
  fireEvent.press(screen.getByText('Try Again'));
  act(() => answer$.next('Loaded'));
  expect(screen.getByText('Loaded')).toBeVisible();
});
