import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { palette } from '@/ui/base/palette';
import { ProductSpecificMessages } from './ProductSpecificMessages';

const messages = [
  { type: 'info', text: 'First' },
  { type: 'warning', text: 'Second' },
  { type: 'info', text: 'Third' },
] as const;

const notices = () => screen.queryAllByTestId('Product Notice');

it('shows two messages, and the rest on request', () => {
  render(<ProductSpecificMessages buyable messages={messages} />);
  expect(notices()[0]).toHaveStyle({ borderColor: palette.orvaneGreen });
  expect(notices()[1]).toHaveStyle({ borderColor: palette.orvaneRed });
  expect(screen.queryByText('Third')).toBeNull();
  fireEvent.press(screen.getByText('Show All'));
  expect(notices()).toHaveLength(3);
  fireEvent.press(screen.getByText('Hide'));
  expect(notices()).toHaveLength(2);
});

it.each([
  [true, 0, 0],
  [true, 2, 2],
  [false, 0, 1],
  [false, 2, 3],
])('with buyable %s and %i messages shows %i notices and no link', (buyable, count, expected) => {
  render(<ProductSpecificMessages buyable={buyable} messages={messages.slice(0, count)} />);
  expect(notices()).toHaveLength(expected);
  expect(screen.queryAllByText(/not currently available for online purchase/)).toHaveLength(buyable ? 0 : 1);
  expect(screen.queryByText('Show All')).toBeNull();
});
