import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { ScaledText } from '../base/ScaledText';
import { Touchable } from './Touchable';

it('dims while it is pressed', () => {
  jest.useFakeTimers();
  render(
    <Touchable onPress={() => {}} style={{ padding: 1 }}>
      <ScaledText>Go</ScaledText>
    </Touchable>,
  );
  const button = screen.getByRole('button', { name: 'Go' });
  const touch = { persist() {}, dispatchConfig: {}, currentTarget: 1, nativeEvent: { pageX: 0, pageY: 0 } };
  fireEvent(button, 'responderGrant', touch);
  expect(button).toHaveStyle({ padding: 1, opacity: 0.6 });
  fireEvent(button, 'responderRelease', touch);
  act(() => jest.runAllTimers());
  expect(button).not.toHaveStyle({ opacity: 0.6 });
});
