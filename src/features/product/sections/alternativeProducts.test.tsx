import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { fakeProduct, fakeVehicle } from '@test/fakes';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { ACESFitmentState } from '../fitment/useACESFitment';
import { AlternativeProductsPrompt } from './AlternativeProductsPrompt';
import { ExactFitProducts } from './ExactFitProducts';

const vehicle = fakeVehicle({ id: '77' });
const ids = (count: number) => Array.from({ length: count }, (_, index) => `${index + 1}`);
const acesFitment = (status: FitmentStatus, alternatives?: string[]): ACESFitmentState => ({
  loading: false,
  item: { fitment: { type: 'fitment', status }, alternatives },
});
const listOf = (productIds: string[]) => ({
  name: 'Products',
  params: { searchPreferences: { productIds }, refinementPreferences: { activeVehicleIdFilter: '77' } },
});

describe('the exact-fit carousel', () => {
  async function open(alternatives: number, known: number) {
    const products = ids(known).map((id) =>
      fakeProduct({ id, productName: `Pads ${id}`, salePrice: 20 + Number(id) }),
    );
    serveApi({ 'GET /products/basicProductInfo': { data: { products } } });
    const view = render(
      <ExactFitProducts
        fitmentVehicle={vehicle}
        ACESFitment={acesFitment(FitmentStatus.Exact, ids(alternatives))}
      />,
    );
    await screen.findByText('$21.00');
    return view;
  }

  it.each([
    { alternatives: 25, known: 25, cards: 10, hasButton: true },
    { alternatives: 10, known: 10, cards: 10, hasButton: false },
    { alternatives: 12, known: 8, cards: 8, hasButton: true },
  ])(
    'shows $cards cards of $alternatives alternatives',
    async ({ alternatives, known, cards, hasButton }) => {
      await open(alternatives, known);
      expect(screen.UNSAFE_getByType(FlatList).props.data).toHaveLength(cards);
      expect(screen.queryByText('See All Products') !== null).toBe(hasButton);
    },
  );

  it('opens all alternatives for the vehicle', async () => {
    const { navigation } = await open(12, 8);
    fireEvent.press(screen.getByText('See All Products'));
    expect(navigation.getCurrentRoute()).toMatchObject(listOf(ids(12)));
  });

  it('reports a chosen card with its price', async () => {
    const trackSelectItem = jest.spyOn(AnalyticsService, 'trackSelectItem').mockImplementation();
    await open(3, 3);
    fireEvent.press(screen.getByText(/Pads 3/));
    expect(trackSelectItem).toHaveBeenCalledWith(
      expect.objectContaining({
        listName: 'products carousel',
        listId: 'More Exact Fit Products',
        productId: '3',
        productPrice: 23,
      }),
    );
  });
});

describe('the prompt', () => {
  const title = "Product Doesn't Fit";
  const open = (fitment = acesFitment(FitmentStatus.DoesNotFit, ids(2))) =>
    render(<AlternativeProductsPrompt fitmentVehicle={vehicle} ACESFitment={fitment} />);
  const isGone = () =>
    waitFor(() => expect(screen.queryByText(title, { hidden: true })).not.toBeOnTheScreen());

  it.each([
    ['fits', acesFitment(FitmentStatus.Exact, ids(2))],
    ['has no alternatives', acesFitment(FitmentStatus.DoesNotFit, [])],
  ])('stays away when the product %s', async (_, fitment) => {
    open(fitment);
    await act(async () => {});
    expect(screen.queryByText(title)).toBeNull();
  });

  it('leads to the alternatives', async () => {
    const { navigation } = open();
    fireEvent.press(await screen.findByText('See Exact Fit Products'));
    await waitFor(() => expect(navigation.getCurrentRoute()).toMatchObject(listOf(ids(2))));
  });

  it('returns with the screen until it has been dismissed', async () => {
    const { navigation } = open();
    const leaveAndReturn = async () => {
      act(() => navigation.navigate('CoreChargeInfo'));
      await isGone();
      await act(async () => navigation.goBack());
    };
    await screen.findByText(title);
    await leaveAndReturn();
    fireEvent.press(await screen.findByText('Stay On This Product'));
    await leaveAndReturn();
    expect(screen.queryByText(title)).toBeNull();
  });
});
