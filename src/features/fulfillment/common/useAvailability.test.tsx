import { expectLogged } from '@test/log';
import { serveApi } from '@test/serveApi';
import { renderHook, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { cartLine, heldPickup, heldShipping, storeWithCart } from './deliveryFixture';
import { useAvailability } from './useAvailability';

const product = { id: '1' };
const line = cartLine('a', 3, heldPickup());
const stock = (status: string) => ({ products: { 1: { quantity: 5, status } } });
const inventory = { data: { stores: { 8968: stock('InStock'), 7: stock('NotAtStore') } } };

function renderAvailability(initialProps: string[]) {
  const store = storeWithCart([line]);
  const hook = renderHook((storeIds: string[]) => useAvailability('1', storeIds), {
    initialProps,
    wrapper: ({ children }: React.PropsWithChildren) => <Provider store={store}>{children}</Provider>,
  });
  return { ...hook, loaded: () => waitFor(() => expect(hook.result.current.isLoading).toBe(false)) };
}

test.each([
  ['the stock alone', product, '8968', false, 5],
  ['the stock less the cart', product, '8968', true, 2],
  ['the whole stock for the line that holds part of it', line, '8968', true, 5],
  ['the stock less the cart for a line that moves there', cartLine('b', 1, heldShipping), '8968', true, 2],
  [
    'the stock less the cart for a line from another store',
    { ...line, fulfillment: heldPickup('7') },
    '8968',
    true,
    2,
  ],
  ['the stock less the cart for a line that the cart lacks', { ...line, orderItemId: 'x' }, '8968', true, 2],
  ['nothing that is not at the store', product, '7', false, 0],
  ['nothing at an unknown store', product, '9', false, 0],
])('offers %s', async (_name, item, storeId, countCart, most) => {
  serveApi({ 'GET /inventory': inventory });
  const { result, loaded } = renderAvailability(['8968', '7']);
  await loaded();
  const isAvailable = (quantity: number) =>
    result.current.isProductAvailable(item, storeId, quantity, countCart);
  expect([most, most + 1].map(isAvailable)).toEqual([true, false]);
});

test('loads only for other ids, and nothing counts as available after a failure', async () => {
  let response: object = inventory;
  const requests = serveApi({ 'GET /inventory': () => response });
  const { result, rerender, loaded } = renderAvailability([]);
  expect(result.current.isLoading).toBe(false);

  rerender(['8968']);
  expect(result.current.isLoading).toBe(true);
  await loaded();
  rerender(['8968']);
  expect(result.current.isLoading).toBe(false);
  expect(requests).toHaveLength(1);

  response = { status: 400 };
  rerender(['8968', '7']);
  await loaded();
  expect(result.current.isProductAvailable(product, '8968', 1)).toBe(false);
  expectLogged('warn', 'useAvailability: Cannot load the stock');
});
