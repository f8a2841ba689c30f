import { fakeOrderItem } from '@test/fakes';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { act, waitFor } from '@testing-library/react-native';
import { getItemsQuantity } from '@/core/store/cart';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';
import { useMemberLists } from './useMemberLists';

function Home() {
  useMemberLists();
  return null;
}

const serve = () =>
  serveApi({
    'GET /cart/partialItems': { data: { partialOrderItems: [fakeOrderItem({ quantity: 3 })] } },
    'GET /user/savedProducts': { status: 400, data: {} },
  });

test("a member's cart is loaded, even if the saved products fail to load, and again when the network is back", async () => {
  const requests = serve();
  await signIn();
  const { store } = render(<Home />);
  await waitFor(() => expect(getItemsQuantity(store.getState())).toBe(3));
  expect(requests.map(({ url }) => url)).toContain('/user/savedProducts');

  requests.length = 0;
  act(() => networkIsBack$.next());
  await waitFor(() => expect(requests).toHaveLength(2));
});

test('nothing is loaded for a guest, nor when they sign in later', async () => {
  const requests = serve();
  render(<Home />);
  await act(() => signIn());
  expect(requests).toEqual([]);
});
