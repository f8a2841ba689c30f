import { render } from '@test/render';
import { screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { TouchSurface } from './TouchSurface';

test.each([
  ['with an action takes touches', jest.fn(), true],
  ['without one leaves them to the scroll view, which closes the keyboard', undefined, false],
])('a surface %s', (_name, onPress, takesTouches) => {
  render(
    <TouchSurface onPress={onPress}>
      <View testID="content" />
    </TouchSurface>,
  );
  let surface = screen.getByTestId('content').parent;
  while (surface && !surface.props.onStartShouldSetResponder) surface = surface.parent;
  expect(surface?.props.onStartShouldSetResponder()).toBe(takesTouches);
});
