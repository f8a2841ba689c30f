import type { ProductPrice } from '@client/contract/catalog/price';
import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { palette } from '@/ui/base/palette';
import { NavigateAwayContext } from '@/ui/modals/navigateAway';
import { ProductDetailsPricing } from './ProductDetailsPricing';

const priced = (fields: Partial<ProductPrice> = {}) => ({
  id: '1',
  loading: false,
  item: { id: '1', unitPrice: 10.99, regularRetail: 10.99, ...fields },
});
const amounts = () => screen.queryAllByText(/^\$/).map(({ props }) => props.children);

it.each([
  ['a plain price', {}, ['$10.99'], palette.orvaneVoid],
  ['a sale', { regularRetail: 12.99 }, ['$10.99', '$12.99'], palette.orvaneGreen],
  ['a price above the regular one', { regularRetail: 9 }, ['$10.99'], palette.orvaneVoid],
  ['a core charge', { corePrice: 22 }, ['$10.99', '$22.00', '$32.99'], palette.orvaneVoid],
  ['a core charge of 0', { corePrice: 0 }, ['$10.99'], palette.orvaneVoid],
])('shows %s', (_, fields, expected, color) => {
  render(<ProductDetailsPricing price={priced(fields)} />);
  expect(amounts()).toEqual(expected);
  expect(screen.getByLabelText(/^Current Price/)).toHaveStyle({ color });
});

it.each([
  ['loading', { ...priced(), loading: true }, false],
  ['failed', { ...priced(), error: new Error() }, true],
  ['missing', { id: '1', loading: false }, true],
])('shows no amount for a price that is %s', (_, price, hasMessage) => {
  render(<ProductDetailsPricing price={price} />);
  expect(amounts()).toEqual([]);
  expect(screen.queryByText('Unable to load product price') !== null).toBe(hasMessage);
});

it('lets a tray close before the core charge is explained', () => {
  const routes: unknown[] = [];
  const noteRoute = () => routes.push(navigation.getCurrentRoute()?.name);
  const { navigation } = render(
    <NavigateAwayContext value={noteRoute}>
      <ProductDetailsPricing price={priced({ corePrice: 22 })} />
    </NavigateAwayContext>,
  );
  fireEvent.press(screen.getByText('$22.00'));
  noteRoute();
  expect(routes).toEqual(['Home', 'CoreChargeInfo']);
});
