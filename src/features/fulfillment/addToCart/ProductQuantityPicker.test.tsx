import { render } from '@test/render';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { DeviceEventEmitter } from 'react-native';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { ProductQuantityPicker } from './ProductQuantityPicker';

const entry = () => screen.getByPlaceholderText('0', { includeHiddenElements: true });
const button = (name: string) => screen.getByRole('button', { name });

function renderPicker(props: Partial<ComponentProps<typeof ProductQuantityPicker>> = {}) {
  const onChange = jest.fn();
  render(<ProductQuantityPicker quantity={3} onChange={onChange} {...props} />);
  return () => onChange.mock.calls.flat();
}

test.each([
  ['150', [99], '99'],
  ['2.7', [2], '2'],
  ['0', [1], '1'],
  ['x', [], '3'],
  ['', [], ''],
])('typing "%s" reports %j', (text, values, shown) => {
  const reported = renderPicker({ allowRemoval: true });
  fireEvent.changeText(entry(), text);
  expect(reported()).toEqual(values);
  expect(entry()).toHaveDisplayValue(shown);
});

function PairPicker({ report }: { report: (quantity: number) => void }) {
  const [quantity, setQuantity] = useState(3);
  const onChange = (value: number) => {
    report(value);
    setQuantity(value);
  };
  return <ProductQuantityPicker quantity={quantity} onChange={onChange} minValidQuantity={2} />;
}

test('a number below the minimum counts as the minimum, but stays as typed until its typing ends', () => {
  const report = jest.fn();
  render(<PairPicker report={report} />);
  fireEvent(entry(), 'focus');
  for (const text of ['1', '12', '1']) {
    fireEvent.changeText(entry(), text);
    expect(entry()).toHaveDisplayValue(text);
  }
  expect(report.mock.calls.flat()).toEqual([2, 12, 2]);
  fireEvent(entry(), 'blur');
  expect(entry()).toHaveDisplayValue('2');
});

test('the buttons step from the entry, stop at the minimum and say the new quantity', () => {
  const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
  const reported = renderPicker({ minValidQuantity: 3 });
  for (const name of ['Increase', 'Decrease', 'Decrease']) fireEvent.press(button(`${name} quantity`));
  fireEvent.changeText(entry(), '');
  fireEvent.press(button('Increase quantity'));
  expect(reported()).toEqual([4, 3, 3, 3]);
  expect(announce.mock.calls.flat()).toEqual([4, 3, 3, 3].map((quantity) => `Quantity ${quantity}`));
});

test.each([
  ['the keyboard hides', () => act(() => DeviceEventEmitter.emit('keyboardDidHide', {}))],
  ['it loses focus', () => fireEvent(entry(), 'blur')],
])('an emptied entry is refilled silently when %s', (_name, endEditing) => {
  const reported = renderPicker();
  fireEvent(entry(), 'focus');
  fireEvent.changeText(entry(), '');
  endEditing();
  expect(entry()).toHaveDisplayValue('3');
  expect(reported()).toEqual([]);
});

test.each([
  [true, []],
  [false, [1]],
])('leaving an untouched 0 with allowRemoval %s reports %j', (allowRemoval, values) => {
  const reported = renderPicker({ quantity: 0, allowRemoval });
  fireEvent(entry(), 'focus');
  fireEvent(entry(), 'blur');
  expect(reported()).toEqual(values);
});

test('"Delete" replaces the left button at the minimum', () => {
  const calls = { onDelete: jest.fn(), onAdditionAbilityChange: jest.fn() };
  renderPicker({ quantity: 2, additionDisabled: true, ...calls });
  fireEvent.press(button('Decrease quantity'));
  fireEvent.press(button('Delete'));
  expect(calls.onDelete).toHaveBeenCalledTimes(1);
  expect(calls.onAdditionAbilityChange).toHaveBeenCalledTimes(1);
  expect(button('Increase quantity')).toBeDisabled();
});
