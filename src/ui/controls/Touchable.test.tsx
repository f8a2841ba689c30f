import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { ScaledText } from '../base/ScaledText';
import { Touchable } from './Touchable';

it('dims while it is pressed, but not when the press turns out to be a scroll', () => {
  jest.useFakeTimers();
  render(
    <Touchable onPress={() => {}} style={{ padding: 1 }}>
      <ScaledText>Go</ScaledText>
    </Touchable>,
  );
  const button = screen.getByRole('button', { name: 'Go' });
  const touch = { persist() {}, dispatchConfig: {}, currentTarget: 1, nativeEvent: { pageX: 0, pageY: 0 } };
  const hold = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

  fireEvent(button, 'responderGrant', touch);
  hold(30);
  fireEvent(button, 'responderTerminate', touch);
  hold(30);
  expect(button).not.toHaveStyle({ opacity: 0.6 });

  fireEvent(button, 'responderGrant', touch);
  hold(60);
  expect(button).toHaveStyle({ padding: 1, opacity: 0.6 });
  fireEvent(button, 'responderRelease', touch);
  hold(200);
  expect(button).not.toHaveStyle({ opacity: 0.6 });
});
