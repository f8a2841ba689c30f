import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { fakeProduct } from '@test/fakes';
import { render } from '@test/render';
import { serveApi, signIn } from '@test/serveApi';
import { waitFor } from '@testing-library/react-native';
import { of } from 'rxjs';
import { ProductService } from '@/core/catalog/ProductService';
import { Routes } from '@/core/navigation/Routes';
import { CartService } from '@/core/thunks/CartService';
import type { ProductCardProps } from '@/features/product/card/ProductCard';
import { SavedForLaterScreen } from './SavedForLaterScreen';

const mockCard = jest.fn((_: Required<ProductCardProps>) => null);
jest.mock('@/features/product/card/ProductCard', () => ({
  ProductCard: (props: Required<ProductCardProps>) => mockCard(props),
}));

beforeEach(() => mockCard.mockClear());

test('an added product leaves the list once its card reports it', async () => {
  const requests = serveApi({
    'GET /user/savedProducts': {
      data: { items: [{ productId: '1', savedForLaterItemId: 's1', itemLastUpdate: '' }] },
    },
    'DELETE /user/savedProducts/s1': { data: '' },
  });
  const removals = () => requests.filter(({ method }) => method.toUpperCase() === 'DELETE');
  await signIn();
  const product = fakeProduct({ id: '1' });
  jest.spyOn(ProductService, 'getProducts').mockReturnValue(of([product]));
  jest.spyOn(CartService, 'addItemToCart').mockReturnValue(of({ orderId: '7' }));
  render(<SavedForLaterScreen />, { route: Routes.SavedForLater({}) });
  await waitFor(() => expect(mockCard).toHaveBeenCalled());

  const { saveItem, onItemSaved } = (mockCard.mock.lastCall as [Required<ProductCardProps>])[0];
  const fulfillment = { mode: FulfillmentMode.HomeShipping } as const;
  const item = { product, quantity: 1, fulfillment, price: { id: '1', loading: false } };
  saveItem(item).subscribe();
  expect(removals()).toHaveLength(0);
  onItemSaved(item);
  await waitFor(() => expect(removals()).toHaveLength(1));
});
