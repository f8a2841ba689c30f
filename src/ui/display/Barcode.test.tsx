import { render } from '@test/render';
import { screen } from '@testing-library/react-native';
import { BitArray, Code39Reader, Code128Reader } from '@zxing/library';
import { Barcode } from './Barcode';

/** One line of pixels through the drawn bars. */
function scanLine() {
  const line = new BitArray(1000);
  const outline: string = screen.getByTestId('barcode bars', { includeHiddenElements: true }).props.d;
  for (const [, start, width] of outline.matchAll(/M(\d+) 0h(\d+)/g)) {
    line.setRange(Number(start), Number(start) + Number(width));
  }
  return line;
}

test.each([
  ['CODE128', 'VB0103REWARD0001', new Code128Reader()],
  ['CODE128', '1234567', new Code128Reader()],
  ['CODE39', 'A-40012', new Code39Reader()],
] as const)('a scanner reads %s "%s"', (format, code, reader) => {
  render(<Barcode code={code} format={format} />);
  expect(reader.decodeRow(0, scanLine()).getText()).toBe(code);
  expect(screen.getByText(code)).toBeVisible();
  screen.getByLabelText([...code].join(' '));
});

test('a code that cannot be encoded leaves only its label', () => {
  render(<Barcode code="5€" label="Five" />);
  expect(screen.queryByTestId('barcode bars', { includeHiddenElements: true })).toBeNull();
  expect(screen.getByText('Five')).toBeVisible();
});
