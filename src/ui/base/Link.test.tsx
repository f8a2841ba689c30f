import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { defer, Observable, Subject, tap } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { Link } from './Link';
import { ScaledText } from './ScaledText';
import { useAppActions } from './useAppActions';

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

const SlowLink = ({ to = 'Brakes' }) => {
  const { createAndExecuteAppAction, isFollowing } = useAppActions();
  return (
    <ScaledText onPress={() => createAndExecuteAppAction(`/projects/${to}`)}>
      {isFollowing ? 'Opening' : to}
    </ScaledText>
  );
};

describe('an address that loads something first', () => {
  const open = jest.fn();
  const load = jest.fn();
  const press = () => {
    const loaded$ = new Subject<void>();
    load.mockReturnValue(loaded$);
    const execute = () => defer(load).pipe(tap(open));
    jest.spyOn(AppActionService, 'create').mockReturnValue({ execute, fallback: () => undefined });
    const { navigation } = render(
      <>
        <SlowLink />
        <SlowLink to="Wipers" />
      </>,
    );
    fireEvent.press(screen.getByText('Brakes'));
    return { navigation, loaded$ };
  };

  it('shows that it is being followed, and a second press changes nothing', () => {
    const { loaded$ } = press();
    fireEvent.press(screen.getByText('Opening'));
    expect(load).toHaveBeenCalledTimes(1);
    act(() => {
      loaded$.next();
      loaded$.complete();
    });
    expect(open).toHaveBeenCalledTimes(1);
    expect(screen.getByText('Brakes')).toBeVisible();
  });

  it('is given up for the one that is pressed after it', () => {
    const { loaded$ } = press();
    load.mockReturnValue(new Subject());
    fireEvent.press(screen.getByText('Wipers'));
    expect(loaded$.observed).toBe(false);
    expect(screen.getByText('Brakes')).toBeVisible();
    expect(screen.getByText('Opening')).toBeVisible();
  });

  it('is given up when the shopper goes elsewhere', () => {
    const { navigation, loaded$ } = press();
    act(() => navigation.navigate('Search'));
    expect(loaded$.observed).toBe(false);
    act(() => navigation.goBack());
    expect(screen.getByText('Brakes')).toBeVisible();
  });
});
