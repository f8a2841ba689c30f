import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { ProductPricing } from './ProductPricing';

const priced = (unitPrice: number, regularRetail: number, corePrice?: number) => ({
  id: '1',
  loading: false,
  item: { id: '1', unitPrice, regularRetail, corePrice },
});
const amounts = () => screen.queryAllByText(/^\$/).map(({ props }) => props.children);

test.each([
  ['a plain price', priced(10, 10), ['$10.00']],
  ['a price above the regular one', priced(12, 10, 0), ['$12.00']],
  ['a sale', priced(0, 10), ['$0.00', '$10.00']],
  ['a sale with a core charge', priced(8.5, 10, 22), ['$8.50', '$10.00', '$22.00']],
  ['a price that is loading again', { ...priced(10, 10), loading: true }, []],
])('%s', (_, price, shown) => {
  render(<ProductPricing price={price} />);
  expect(amounts()).toEqual(shown);
  expect(screen.queryAllByRole('button').length > 0).toBe(!!price.item.corePrice);
});

test('the price names the button that explains the core charge', () => {
  render(<ProductPricing price={priced(10, 10, 22)} />);
  const elements = screen
    .getByHintText(/core charges/)
    .findAll(({ type, props }) => typeof type === 'string' && props.accessible === true);
  // Android leaves out of a button's name what it reads by itself.
  expect(elements.map(({ props }) => props.accessibilityRole)).toEqual(['button', 'button']);
});

test.each([
  { id: '1', loading: false },
  { ...priced(10, 10), error: new Error('Down') },
])('says that it has no price for %j', (price) => {
  render(<ProductPricing price={price} />);
  expect(screen.getByText('Unable to load product price')).toBeTruthy();
  expect(amounts()).toEqual([]);
});

test.each([
  ['a press', () => fireEvent.press(screen.getByTestId('Core Charge'))],
  ['a screen reader', () => fireEvent(screen.getByHintText(/core charges/), 'accessibilityAction')],
])('%s opens the explanation of the core charge', async (_, open) => {
  render(<ProductPricing price={priced(10, 10, 22)} />);
  expect(screen.queryByText('What is a Core Charge?')).toBeNull();
  open();
  expect(await screen.findByText('What is a Core Charge?')).toBeTruthy();
});
