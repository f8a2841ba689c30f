import { RecommendationSpot as Spot } from '@client/contract/catalog/recommendationEnums';
import { fakeProduct } from '@test/fakes';
import { loggedMessages } from '@test/log';
import { render } from '@test/render';
import { serveApi } from '@test/serveApi';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { EMPTY } from 'rxjs';
import { AppActionService } from '@/core/actions/AppActionService';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LocationService } from '@/core/device/LocationService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { FakeProductCardsCarousel } from './FakeProductCardsCarousel';
import { HomeProductRecommendations } from './HomeProductRecommendations';
import { RecommendationScreen } from './RecommendationParams';
import { RecommendationSpot } from './RecommendationSpot';
import { getRecommendationsForSpot, useRecommendations } from './useRecommendations';

const items = [fakeProduct(), fakeProduct({ id: '2', productName: 'Rotor', salePrice: 45 })];
const entry = { type: 'products' as const, spot: Spot.MayWeSuggest, title: 'May We Suggest', items };
const serve = (response: object = { data: { recommendations: [entry] } }) =>
  serveApi({ 'POST /recommendations/products': response as { data: unknown } });
const flush = () => act(async () => {});

beforeEach(() => {
  setFlag(LaunchDarklyFlags.EnableProductRecommendations, true);
  jest.spyOn(LocationService, 'checkEnabled').mockResolvedValue(false);
});

describe('a spot', () => {
  test('reports a press and opens the product as a recommendation', async () => {
    serve();
    const selectItem = jest.spyOn(AnalyticsService, 'trackSelectItem').mockImplementation();
    const track = jest.fn();
    const { navigation } = render(
      <RecommendationSpot recommendation={entry} trackRecommendationSelection={track} />,
    );
    expect(screen.queryByText('Add to Cart')).toBeNull();
    fireEvent.press(await screen.findByText('$45.00'));
    expect(track.mock.calls).toEqual([[{ title: 'may we suggest', sku: '2', position: 2 }]]);
    expect(selectItem).toHaveBeenCalledWith(
      expect.objectContaining({ listName: 'certona module', listId: 'May We Suggest', productPrice: 45 }),
    );
    expect(navigation.getCurrentRoute()).toMatchObject({
      params: { productId: '2', isRecommendation: true },
    });
  });

  test("passes product and price to the screen's own actions", async () => {
    serve();
    const actions = { addToCart: jest.fn(), showProductDetails: jest.fn() };
    const { navigation } = render(
      <RecommendationSpot recommendation={{ ...entry, items: items.slice(1) }} {...actions} />,
    );
    fireEvent.press(await screen.findByText('$45.00'));
    fireEvent.press(screen.getByLabelText('Add To Cart'));
    const price = expect.objectContaining({ item: expect.objectContaining({ unitPrice: 45 }) });
    expect(actions.showProductDetails.mock.calls).toEqual([[items[1], price]]);
    expect(actions.addToCart.mock.calls).toEqual([[items[1], price, 'May We Suggest', 0]]);
    expect(navigation.getCurrentRoute()?.name).toBe('Home');
  });

  test.each([
    { recommendation: entry, isLoading: true },
    { recommendation: { ...entry, items: [] } },
    {
      recommendation: { ...entry, type: 'categories' as const, items: [{ image: '', name: 'Oil', url: '' }] },
    },
  ])('shows no title while loading or without products (%#)', (props) => {
    serve();
    render(<RecommendationSpot {...props} />);
    expect(screen.queryByText('May We Suggest')).toBeNull();
  });
});

describe('the home screen', () => {
  const skeletons = () => screen.queryAllByLabelText('Loading recommendations');

  test('waits for the garage, loads only with focus, and loads again on its return', async () => {
    const requests = serve();
    const { rerender, navigation } = render(<HomeProductRecommendations isDefaultVehicleLoading />);
    await flush();
    expect([skeletons(), requests]).toEqual([[], []]);

    rerender(<HomeProductRecommendations isDefaultVehicleLoading={false} />);
    expect(skeletons()).toHaveLength(2);
    await screen.findByText('May We Suggest');
    expect(requests[0]?.data).toMatchObject({ url: 'APPHOME-QADEV', spots: ['home1_rr', 'home3_rr'] });

    act(() => navigation.navigate('VehicleGarage'));
    rerender(<HomeProductRecommendations isDefaultVehicleLoading />);
    rerender(<HomeProductRecommendations isDefaultVehicleLoading={false} />);
    await flush();
    expect(requests).toHaveLength(1);
    act(() => navigation.goBack());
    expect(skeletons()).toHaveLength(2);
    await screen.findByText('May We Suggest');
    expect(requests).toHaveLength(2);
  });

  test('shows nothing after a failure', async () => {
    serve({ status: 400, data: {} });
    render(<HomeProductRecommendations isDefaultVehicleLoading={false} />);
    await waitFor(() =>
      expect(loggedMessages('error')).toContain(
        'Error collecting recommendation data or loading recommendations',
      ),
    );
    await waitFor(() => expect(skeletons().length).toBe(0));
    expect(screen.queryByText(/./)).toBeNull();
  });

  test('requests nothing with the flag off', async () => {
    setFlag(LaunchDarklyFlags.EnableProductRecommendations, false);
    const requests = serve();
    render(<HomeProductRecommendations isDefaultVehicleLoading={false} />);
    await flush();
    expect([skeletons(), requests]).toEqual([[], []]);
  });
});

const request = { screen: RecommendationScreen.PLP_NO_RESULTS, spots: [entry.spot] };

function Suggestions() {
  const { recommendations, isLoadingRecommendations } = useRecommendations(request);
  return (
    <RecommendationSpot
      recommendation={getRecommendationsForSpot(recommendations, entry.spot)}
      isLoading={isLoadingRecommendations}
    />
  );
}

test('what comes into a covered screen loads its recommendations when the shopper is back', async () => {
  const requests = serve();
  const { rerender, navigation } = render(<RecommendationSpot />);
  act(() => navigation.navigate('VehicleGarage'));
  rerender(<Suggestions />);
  await flush();
  expect(requests).toHaveLength(0);
  act(() => navigation.goBack());
  await screen.findByText('May We Suggest');
});

describe('builder cards', () => {
  const card = { builderTitle: 'Brakes', builderDescription: 'All you need', builderImage: '/brakes.png' };
  const builders = [
    {
      ...card,
      id: 'brakes',
      type: 'Job' as const,
      promoSavings: '20% off',
      promoDescription: 'with STOP20',
      landingScreen: '',
    },
    {
      ...card,
      id: 'oil',
      type: 'Bundle' as const,
      promoSavings: '$5 off',
      landingScreen: '/projects/oil-change',
    },
  ];

  test.each([
    ['Build Your Job', 0, '/projects/brakes'],
    ['Build Your Bundle', 1, '/projects/oil-change'],
  ])('"%s" reports its place and follows its link', (label, carouselIndex, url) => {
    const create = jest.spyOn(AppActionService, 'create').mockReturnValue({ execute: () => EMPTY } as never);
    const trackEvent = jest.fn();
    render(<FakeProductCardsCarousel builders={builders} trackEvent={trackEvent} />);
    fireEvent.press(screen.getByText(label));
    expect(trackEvent.mock.calls).toEqual([[{ builderTitle: 'Brakes', carouselIndex }]]);
    expect(create).toHaveBeenLastCalledWith(url);
  });

  test('show a promotion only when it is complete, and nothing while loading', () => {
    const { rerender } = render(<FakeProductCardsCarousel builders={builders} />);
    expect(screen.getByText('20% off with STOP20')).toBeTruthy();
    expect(screen.queryByText(/\$5 off/)).toBeNull();
    rerender(<FakeProductCardsCarousel builders={builders} loadingBuilders />);
    expect(screen.queryByText('Brakes')).toBeNull();
  });
});
