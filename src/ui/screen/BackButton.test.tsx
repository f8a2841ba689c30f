import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useCallback } from 'react';
import { BackHandler, View } from 'react-native';
import { BackButton } from './BackButton';
import { useBackHandler } from './useBackHandler';

type Listener = Parameters<typeof BackHandler.addEventListener>[1];
const listeners: Listener[] = [];
const press = {} as Parameters<Listener>[0];
const pressBackKey = () => act(() => void listeners.toReversed().some((listener) => listener(press)));

beforeEach(() => {
  listeners.length = 0;
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener);
    return { remove: () => listeners.splice(listeners.indexOf(listener), 1) };
  });
});

it('goes back one screen by tap and by key', () => {
  const { navigation } = render(<BackButton />, { route: 'Search' });
  act(() => navigation.reset({ routes: [{ name: 'Home' }, { name: 'Search' }] }));
  fireEvent.press(screen.getByRole('button', { name: 'Go back' }));
  expect(navigation.getCurrentRoute()?.name).toBe('Home');

  act(() => navigation.navigate('Search'));
  pressBackKey();
  expect(navigation.getCurrentRoute()?.name).toBe('Home');
});

it('leaves the key to the screen in front', () => {
  const onPress = jest.fn();
  const { navigation } = render(<BackButton onPress={onPress} />);
  act(() => navigation.navigate('Search'));
  pressBackKey();
  expect(navigation.getCurrentRoute()?.name).toBe('Home');
  expect(onPress).toHaveBeenCalledTimes(0);

  pressBackKey();
  expect(onPress).toHaveBeenCalledTimes(1);
});

it('leaves the key to the screen in front when it mounts on a covered one', () => {
  const onPress = jest.fn();
  const { navigation, rerender } = render(<View />);
  act(() => navigation.navigate('Search'));
  rerender(<BackButton onPress={onPress} />);
  pressBackKey();
  expect(onPress).toHaveBeenCalledTimes(0);
});

it('ignores taps while disabled, but not the key', () => {
  const onPress = jest.fn();
  render(<BackButton disabled onPress={onPress} />);
  fireEvent.press(screen.getByLabelText('Go back'));
  expect(onPress).toHaveBeenCalledTimes(0);
  pressBackKey();
  expect(onPress).toHaveBeenCalledTimes(1);
});

const Tray = ({ isOpen, close }: { isOpen: boolean; close: () => void }) => {
  const handler = useCallback(() => {
    if (isOpen) close();
    return isOpen;
  }, [isOpen, close]);
  useBackHandler(handler);
  return null;
};

it('comes after newer handlers that deal with the press', () => {
  const onPress = jest.fn();
  const close = jest.fn();
  const withTray = (isOpen: boolean) => (
    <>
      <BackButton onPress={() => onPress()} />
      <Tray isOpen={isOpen} close={close} />
    </>
  );
  const { rerender } = render(withTray(true));
  // The header re-renders under the open tray.
  rerender(withTray(true));
  pressBackKey();
  expect([close.mock.calls.length, onPress.mock.calls.length]).toEqual([1, 0]);

  rerender(withTray(false));
  pressBackKey();
  expect([close.mock.calls.length, onPress.mock.calls.length]).toEqual([1, 1]);
});
