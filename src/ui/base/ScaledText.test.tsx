import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { actions } from '@/core/store/appLifecycle';
import { ScaledText } from './ScaledText';

const renderedStyle = () => StyleSheet.flatten(screen.getByText('Brakes').props.style);

it('follows the font size setting within the limits of the one text', () => {
  const { store } = render(
    <ScaledText maxFontSizeScaleFactor={1.25} style={{ fontSize: 16, lineHeight: 20, top: 1 }}>
      Brakes
    </ScaledText>,
  );
  act(() => {
    store.dispatch(actions.updateFontSizePercentage(150));
  });
  expect(renderedStyle()).toMatchObject({ fontSize: 20, lineHeight: 25, top: 1 });
});

it.each([
  [{}, 'FuturaPT-Medium'],
  [{ fontWeight: '300', fontStyle: 'italic' }, 'FuturaPT-BookObl'],
  [{ fontWeight: 'bold', fontFamily: 'futurapt' }, 'FuturaPT-Bold'],
  [{ fontWeight: 'bold', fontFamily: 'futurapt_cond', fontStyle: 'italic' }, 'FuturaPTCond-BoldObl'],
  [{ fontWeight: '300', fontFamily: 'futurapt_cond' }, 'FuturaPTCond-Medium'],
] as const)('renders %j in the face %s', (style, fontFamily) => {
  render(<ScaledText style={style}>Brakes</ScaledText>);
  const { fontWeight, fontStyle, fontSize, ...rest } = renderedStyle();
  expect(rest.fontFamily).toBe(fontFamily);
  // The face already has the weight and slant: setting them too would make the phone apply them twice.
  expect([fontWeight, fontStyle, fontSize]).toEqual([undefined, undefined, undefined]);
});

it('keeps presses on the text when it has a bullet', () => {
  const onPress = jest.fn();
  render(
    <ScaledText bulleted accessibilityRole="button" onPress={onPress}>
      Brakes
    </ScaledText>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Brakes' }));
  expect(onPress).toHaveBeenCalled();
});

it('is there for screen readers only while it says something', () => {
  render(<ScaledText testID="text">{''}</ScaledText>);
  expect(screen.queryByTestId('text')).toBeNull();
  screen.rerender(<ScaledText testID="text">Brakes</ScaledText>);
  screen.getByTestId('text');
});
