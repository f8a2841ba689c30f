import { fakeProduct } from '@test/fakes';
import { expectLogged } from '@test/log';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { of } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { ProductService } from '@/core/catalog/ProductService';
import { Routes } from '@/core/navigation/Routes';
import { showAlert } from '@/platform/system/alert';
import { SavedForLater } from './SavedForLater';
import { SavedForLaterScreen } from './SavedForLaterScreen';

jest.mock('@/platform/system/alert', () => ({ showAlert: jest.fn() }));

afterEach(() => jest.restoreAllMocks());

const entriesOf = (ids: string[]) =>
  ids.map((productId) => ({ productId, savedForLaterItemId: `s${productId}`, itemLastUpdate: '' }));

function show(ids: string[], responses: Parameters<typeof serveApi>[0] = {}) {
  const requests = serveApi(responses);
  const getProducts = jest
    .spyOn(ProductService, 'getProducts')
    .mockImplementation((wanted) =>
      of(wanted.filter((id) => id !== 'gone').map((id) => fakeProduct({ id }))),
    );
  const addToCart = jest.fn();
  const section = (saved: string[]) => <SavedForLater items={entriesOf(saved)} addToCart={addToCart} />;
  const { rerender, navigation } = render(section(ids), { route: 'CartCheckout' });
  return {
    requests,
    getProducts,
    addToCart,
    navigation,
    update: (saved: string[]) => rerender(section(saved)),
  };
}

test.each([
  [['1'], '1 Item', 1, false],
  [['1', 'gone', '3'], '2 Items', 2, false],
  [['1', '2', '3'], '3 Items', 2, true],
])('%j is titled "%s"', async (ids, count, cards, hasLink) => {
  show(ids);
  await screen.findAllByText('$10.00');
  expect(screen.getByText(`Saved for Later (${count})`)).toBeOnTheScreen();
  expect(screen.getAllByText('Move to Cart')).toHaveLength(cards);
  expect(screen.queryByText('View All') !== null).toBe(hasLink);
});

test('products reload for another order, not for an equal list; a move names the place of its card', async () => {
  const { update, getProducts, addToCart } = show(['1', '2']);
  await screen.findAllByText('$10.00');
  update(['1', '2']);
  update(['2', '1']);
  await screen.findAllByText('$10.00');
  expect(getProducts.mock.calls.map(([ids]) => ids.join())).toEqual(['1,2', '2,1']);
  fireEvent.press(screen.getAllByText('Move to Cart')[1] as never);
  expect(addToCart).toHaveBeenCalledWith(
    expect.objectContaining({ id: '1' }),
    expect.objectContaining({ loading: false }),
    1,
  );
});

test('a removal is confirmed, sent once at a time, and can be repeated after a failure', async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  const { requests } = show(['1'], {
    'DELETE /user/savedProducts/s1': { status: 400, data: { name: 'BadRequestError', message: 'No' } },
  });
  await screen.findByText('$10.00');
  fireEvent.press(screen.getByText('Remove'));
  expect(track).not.toHaveBeenCalled();
  const confirm = () => jest.mocked(showAlert).mock.lastCall?.[2]?.[1]?.onPress?.();
  act(confirm);
  act(confirm);
  await screen.findByText(/There was a problem removing the item from the SavedForLater list/);
  expectLogged('error', 'Error removing the item from the SavedForLater list');
  expect(track).toHaveBeenCalledWith(expect.objectContaining({ action: 'remove_from_wishlist', label: '1' }));
  expect(requests).toHaveLength(1);
  act(confirm);
  await waitFor(() => expect(requests).toHaveLength(2));
});

const down = { status: 500, data: { name: 'BadStateError', message: 'Down' } };

test.each([
  ['list', { 'GET /user/savedProducts': down }, '(Empty)'],
  [
    'products',
    { 'GET /user/savedProducts': { data: { items: entriesOf(['1']) } }, 'GET /products': down },
    '(1)',
  ],
])('if the %s cannot be loaded, the shopper is told', async (_, responses, count) => {
  serveApi(responses);
  await signIn();
  render(<SavedForLaterScreen />, { route: Routes.SavedForLater({}) });
  await screen.findByText('Oops, something went wrong!');
  await screen.findByText('No Saved for Later Items');
  expect(screen.getByText(count)).toBeOnTheScreen();
  screen.unmount();
});
