import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { palette } from '../base/palette';
import { ActionButton } from './ActionButton';

const onPress = jest.fn();
beforeEach(() => onPress.mockClear());

it('can be pressed while it is loading, and not while it is disabled', () => {
  render(
    <>
      <ActionButton isLoading onPress={onPress}>
        Save
      </ActionButton>
      <ActionButton disabled color="danger" onPress={onPress}>
        Delete
      </ActionButton>
    </>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Delete', disabled: true }));
  expect(onPress).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('button', { name: 'Save', busy: true }));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('button', { name: 'Delete' })).toHaveStyle({ backgroundColor: palette.lightGray });
});

it('takes its accessible name from a text, values in it included, and never from an element', () => {
  const count = 3;
  render(
    <>
      <ActionButton>Add {count} items</ActionButton>
      <ActionButton>
        <View testID="element" />
      </ActionButton>
    </>,
  );
  const [text, element] = screen.getAllByRole('button');
  expect(text).toHaveAccessibleName('Add 3 items');
  expect(element).not.toHaveProp('accessibilityLabel');
  screen.getByTestId('element');
});
