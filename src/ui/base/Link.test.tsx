import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { Observable, Subject, tap } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { Link } from './Link';

it('follows its address until it is gone, and does without one', () => {
  const ended = jest.fn();
  const execute = jest.fn(() => new Observable<never>(() => ended));
  const create = jest
    .spyOn(AppActionService, 'create')
    .mockReturnValue({ execute, fallback: () => undefined } as never);
  const onPress = jest.fn();
  render(
    <>
      <Link href="/web/StoreLocatorView" onPress={onPress}>
        Find a store
      </Link>
      <Link href="" onPress={onPress}>
        Nowhere
      </Link>
    </>,
  );
  fireEvent.press(screen.getByRole('link', { name: 'Nowhere' }));
  expect(create).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('link', { name: 'Find a store' }));
  expect(create).toHaveBeenCalledWith('/web/StoreLocatorView');
  expect(execute).toHaveBeenCalledTimes(1);
  expect(onPress).toHaveBeenCalledTimes(2);
  expect(ended).not.toHaveBeenCalled();
  screen.unmount();
  expect(ended).toHaveBeenCalledTimes(1);
});

it('opens a slow address once when it is pressed twice', () => {
  const loaded$ = new Subject<void>();
  const open = jest.fn();
  jest
    .spyOn(AppActionService, 'create')
    .mockReturnValue({ execute: () => loaded$.pipe(tap(open)), fallback: () => undefined });
  render(<Link href="/c1/car-care/14100">Car care</Link>);
  fireEvent.press(screen.getByRole('link'));
  fireEvent.press(screen.getByRole('link'));
  loaded$.next();
  expect(open).toHaveBeenCalledTimes(1);
});
