import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Keyboard, Modal, ScrollView, StyleSheet } from 'react-native';
import * as phone from '@/platform/device/phone';
import { CustomModal } from '../modals/CustomModal';
import { Picker } from './Picker';

const items = ['Red', 'Green', 'Blue'].map((label) => ({ label, value: label.toLowerCase() }));
const onSelect = jest.fn();
let select: (value?: string) => void;

function Form({ selectOnFocus }: { selectOnFocus?: boolean }) {
  const [selected, setSelected] = useState<string | undefined>('red');
  select = setSelected;
  const choose = (value: string, index: number) => {
    onSelect(value, index);
    setSelected(value);
  };
  return (
    <Picker
      selectOnFocus={selectOnFocus}
      items={items}
      selected={selected}
      onSelect={choose}
      accessibilityLabel="Colour"
    />
  );
}

const getField = () => screen.getByRole('combobox', { name: 'Colour' });
const open = () => fireEvent.press(getField());
const highlight = (label: string) => fireEvent.press(screen.getByRole('radio', { name: label }));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => {
  jest.useFakeTimers();
  onSelect.mockClear();
});

describe('on an iPhone', () => {
  it.each([
    ['iOS reports its dismissal', () => fireEvent(screen.UNSAFE_getByType(Modal), 'dismiss')],
    ['it is clear that no report will come', () => act(() => jest.advanceTimersByTime(1000))],
  ])('keeps other modals waiting until %s', (_, finish) => {
    const page = (hasNotice: boolean) => (
      <>
        <Form />
        <CustomModal isVisible={hasNotice} />
      </>
    );
    const reports = jest.spyOn(Modal.prototype, 'componentDidUpdate').mockImplementation(() => {});
    render(page(false));
    open();
    screen.rerender(page(true));
    act(() => jest.advanceTimersByTime(5000));
    press('Done');
    reports.mockRestore();
    expect(screen.queryByTestId('backdrop', { includeHiddenElements: true })).toBeNull();
    finish();
    screen.getByTestId('backdrop', { includeHiddenElements: true });
  });

  it('applies each step of the wheel at once', () => {
    render(<Form />);
    open();
    screen.getByLabelText('Colour, Currently selected: Red');
    highlight('Green');
    highlight('Green');
    expect(onSelect.mock.calls).toEqual([['green', 1]]);
    press('Done');
    expect(onSelect).toHaveBeenCalledTimes(1);
    expect(getField()).toHaveAccessibilityValue({ text: 'Green' });
  });

  it("closes by VoiceOver's gesture for going back", () => {
    render(<Form />);
    open();
    fireEvent(screen.getByRole('radio', { name: 'Red' }), 'accessibilityEscape');
    expect(screen.queryByRole('radio')).toBeNull();
  });

  it.each([true, false])(
    'takes what the wheel shows when the button is pressed before it rests (%s)',
    (selectOnFocus) => {
      render(<Form selectOnFocus={selectOnFocus} />);
      open();
      const wheel = screen.getByLabelText('Colour, Currently selected: Red');
      const confirm = () => press(selectOnFocus ? 'Done' : 'Select');
      const row = StyleSheet.flatten(screen.getByRole('radio', { name: 'Red' }).props.style).height;
      const scrollTo = (y: number) =>
        fireEvent.scroll(wheel, { nativeEvent: { contentOffset: { x: 0, y } } });
      scrollTo(1.8 * row);
      confirm();
      expect(onSelect.mock.calls).toEqual([['blue', 2]]);
      expect(getField()).toHaveTextContent('Blue');

      // A pressed row counts while the wheel still turns to it.
      open();
      highlight('Red');
      scrollTo(row);
      confirm();
      expect(getField()).toHaveTextContent('Red');
    },
  );

  it('turns its wheel to the nearest item, but not under a finger that rests on it', () => {
    const turn = jest.spyOn(ScrollView.prototype, 'scrollTo').mockClear();
    render(<Form />);
    open();
    const wheel = screen.getByLabelText('Colour, Currently selected: Red');
    const row = StyleSheet.flatten(screen.getByRole('radio', { name: 'Red' }).props.style).height;
    const rest = () => {
      fireEvent.scroll(wheel, { nativeEvent: { contentOffset: { x: 0, y: 1.3 * row } } });
      act(() => jest.advanceTimersByTime(1000));
    };
    fireEvent(wheel, 'scrollBeginDrag');
    rest();
    expect(turn).not.toHaveBeenCalled();
    fireEvent(wheel, 'scrollEndDrag');
    rest();
    expect(turn.mock.calls).toEqual([[{ y: row, animated: true }]]);
  });

  it('can wait for the button, and keeps what was highlighted until then', () => {
    render(<Form selectOnFocus={false} />);
    open();
    highlight('Blue');
    fireEvent.press(screen.getByLabelText('Close'));
    expect(onSelect).not.toHaveBeenCalled();
    expect(getField()).toHaveTextContent('Red');
    open();
    expect(getField()).toHaveTextContent('Blue');
    press('Select');
    expect(onSelect.mock.calls).toEqual([['blue', 2]]);
  });
});

describe('on Android', () => {
  beforeEach(() => {
    jest.replaceProperty(phone, 'phoneOS', 'android');
  });

  it('applies a choice at once and closes', () => {
    render(<Form selectOnFocus={false} />);
    open();
    highlight('Blue');
    expect(onSelect.mock.calls).toEqual([['blue', 2]]);
    expect(screen.queryByRole('radio')).toBeNull();
  });

  it.each([
    ['the selection has changed from outside', <Form key="" />, () => act(() => select('red'))],
    ['it was refused', <Picker key="" {...{ items, onSelect }} accessibilityLabel="Colour" />, () => {}],
  ])('lets the former choice be made again after %s', (_, picker, change) => {
    render(picker);
    open();
    highlight('Green');
    change();
    open();
    highlight('Green');
    expect(onSelect.mock.calls).toEqual([
      ['green', 1],
      ['green', 1],
    ]);
  });
});

it('closes the keyboard, which would come back over the form after the choice', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  render(<Form />);
  expect(dismiss).not.toHaveBeenCalled();
  open();
  expect(dismiss).toHaveBeenCalledTimes(1);
});

it('says nothing of a selection that no item has', () => {
  render(<Form />);
  act(() => select('pink'));
  open();
  screen.getByLabelText('Colour, ');
  expect(getField()).toHaveTextContent('');
});

it.each([
  ['ios', ''],
  ['android', ''],
  ['ios', undefined],
  ['android', undefined],
] as const)('on %s offers a placeholder of the value %j without marking it as chosen', (os, value) => {
  jest.replaceProperty(phone, 'phoneOS', os);
  const placeholder = { label: 'None', value };
  render(
    <Picker<string | undefined>
      items={items}
      selected={value}
      placeholder={placeholder}
      onSelect={onSelect}
      accessibilityLabel="Colour"
    />,
  );
  open();
  screen.getByRole('radio', { name: 'None' });
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
});
