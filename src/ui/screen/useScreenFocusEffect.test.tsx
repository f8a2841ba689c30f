import { render } from '@test/render';
import { act } from '@testing-library/react-native';
import { useDelayedScreenFocus } from './useDelayedScreenFocus';
import { useScreenFocusEffect } from './useScreenFocusEffect';

const Effect = ({ effect }: { effect: () => () => void }) => {
  useScreenFocusEffect(effect);
  return null;
};

it('runs the effect once each time the screen comes to the front, and cleans up when it is left', () => {
  const said: string[] = [];
  const effect = (name: string) => () => {
    said.push(`${name} runs`);
    return () => said.push(`${name} ends`);
  };
  const { navigation, rerender, unmount } = render(<Effect effect={effect('first')} />);
  expect(said).toEqual(['first runs']);

  // A new effect runs on the next focus.
  rerender(<Effect effect={effect('second')} />);
  expect(said).toEqual(['first runs']);

  act(() => navigation.navigate('Search'));
  expect(said).toEqual(['first runs', 'first ends']);
  act(() => navigation.goBack());
  expect(said.slice(2)).toEqual(['second runs']);
  unmount();
  expect(said.slice(2)).toEqual(['second runs', 'second ends']);
});

const Delayed = (step: { operation: () => void; isReady: boolean }) => {
  useDelayedScreenFocus(step);
  return null;
};

it('runs a delayed step when the screen is in front and ready, once for each visit', () => {
  const operation = jest.fn();
  const { navigation, rerender } = render(<Delayed operation={operation} isReady={false} />);
  expect(operation).toHaveBeenCalledTimes(0);
  rerender(<Delayed operation={operation} isReady />);
  expect(operation).toHaveBeenCalledTimes(1);

  act(() => navigation.navigate('Search'));
  expect(operation).toHaveBeenCalledTimes(1);
  act(() => navigation.goBack());
  expect(operation).toHaveBeenCalledTimes(2);
});
