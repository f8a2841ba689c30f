import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { ScaledText } from '../base/ScaledText';
import { CardLayout } from './CardLayout';
import { CheckboxWithLabel } from './CheckboxWithLabel';
import { CustomSwitch } from './CustomSwitch';
import { RadioButton } from './RadioButton';
import { SelectableCardLayout } from './SelectableCardLayout';
import { SelectLabel } from './SelectLabel';
import { TouchableBlock } from './TouchableBlock';

const onPress = jest.fn();
beforeEach(() => onPress.mockClear());

it('a checkbox says its plain text and its state, and its label can be pressed too', () => {
  render(<CheckboxWithLabel selected isRequired text="I agree" onPress={onPress} />);
  fireEvent.press(screen.getByRole('checkbox', { name: 'I agree', checked: true }));
  fireEvent.press(screen.getByText('I agree*', { includeHiddenElements: true }));
  expect(onPress).toHaveBeenCalledTimes(2);
});

it('a switch moves at once, and says what it was given', () => {
  render(<CustomSwitch onValueChange={onPress} />);
  const getSwitch = () => screen.getByRole('checkbox', { checked: false });
  fireEvent.press(getSwitch());
  fireEvent.press(getSwitch());
  expect(onPress.mock.calls).toEqual([[true], [false]]);
});

it.each([
  [{ label: 'Pickup' }, 'Pickup Selector'],
  [{ label: 'Pickup', accessibilityLabel: 'At the store' }, 'At the store'],
])('a radio button given %j is announced as %s', (props, name) => {
  render(<RadioButton {...props} checked onPress={onPress} accessibilityRole="radio" />);
  fireEvent.press(screen.getByRole('radio', { name, selected: true }));
  expect(onPress).toHaveBeenCalled();
});

it('a block that is disabled ignores presses', () => {
  render(<TouchableBlock disabled label="Cancel" onPress={onPress} />);
  fireEvent.press(screen.getByRole('button', { name: 'Cancel', disabled: true }));
  expect(onPress).not.toHaveBeenCalled();
});

it('a card is one button only when it can be pressed', () => {
  const card = (press?: () => void) => (
    <CardLayout accessibilityRole="button" onPress={press}>
      <ScaledText>My store</ScaledText>
    </CardLayout>
  );
  render(card());
  expect(screen.queryByRole('button')).toBeNull();
  screen.rerender(card(onPress));
  fireEvent.press(screen.getByRole('button', { name: 'My store' }));
  expect(onPress).toHaveBeenCalled();
});

it('a card with buttons of its own is one button beside them', () => {
  const edit = jest.fn();
  render(
    <SelectableCardLayout
      isSelected
      onPress={onPress}
      actions={<TouchableBlock label="Edit" onPress={edit} />}
    >
      <SelectLabel isSelected />
      <ScaledText>My store</ScaledText>
    </SelectableCardLayout>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'My store', selected: true }));
  fireEvent.press(screen.getByRole('button', { name: 'Edit' }));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(edit).toHaveBeenCalledTimes(1);
  // A screen reader says it of the button.
  expect(screen.queryByText('Selected')).toBeNull();
});

it.each([
  ['button', undefined, { accessibilityRole: 'button' }],
  ['checkbox', undefined, { accessibilityRole: 'button', 'aria-valuetext': 'checkbox' }],
  ['combobox', 'Ohio', { accessibilityRole: 'button', 'aria-valuetext': 'Ohio, combo box' }],
] as const)('an iPhone takes a %s of the value %s for %j', (role, value, props) => {
  const { reachableRole } = jest.requireActual<typeof import('./reachableRole')>('./reachableRole');
  expect(reachableRole(role, value)).toEqual(props);
});

it.each([
  ['accepts', true, 'red'],
  ['refuses', false, 'grey'],
])('a switch whose owner %s the change ends up showing its value', (_, value, color) => {
  jest.useFakeTimers();
  const colors = { checkedColor: 'red', uncheckedColor: 'grey' };
  render(<CustomSwitch {...colors} />);
  fireEvent.press(screen.getByRole('checkbox'));
  expect(screen.getByRole('checkbox')).toHaveStyle({ backgroundColor: 'red' });
  screen.rerender(<CustomSwitch {...colors} value={value} />);
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByRole('checkbox')).toHaveStyle({ backgroundColor: color });
});
