import type { ProductCardResponse } from '@client/contract/catalog/productCard';
import { render } from '@test/render';
import { setFlag } from '@test/setFlag';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { FakeProductCardsCarousel } from '@/features/product/recommendations/FakeProductCardsCarousel';
import { CheckFitmentHeader } from '@/features/product/sections/CheckFitmentHeader';
import { accord, fakeProducts } from '../refinement/searchFixture';
import { ProductListHeader } from './ProductListHeader';

// What these load and show is tested with them.
jest.mock('@/features/content/page/DynamicComponent', () => ({ DynamicComponent: 'DynamicComponent' }));
jest.mock('@/features/product/recommendations/FakeProductCardsCarousel', () => ({
  FakeProductCardsCarousel: () => null,
}));
jest.mock('@/features/product/sections/CheckFitmentHeader', () => ({ CheckFitmentHeader: () => null }));

type Props = ComponentProps<typeof ProductListHeader>;

async function show(props: Partial<Props>) {
  const setters = { setSearchPreferences: jest.fn(), setRefinementPreferences: jest.fn() };
  render(
    <ProductListHeader
      {...setters}
      showFakeProductCard
      searchCaption="pads"
      products={fakeProducts(3)}
      productsPerPage={[2, 1]}
      isInterchangeSearch={false}
      hasInterchangeablePartsWithNoResults={false}
      getACESFitment={() => ({ loading: false })}
      {...props}
    />,
  );
  await act(async () => {});
  return setters;
}

const builders = [{}, {}] as ProductCardResponse[];

it.each([
  { flag: true, props: {}, banners: 1 },
  { flag: false, props: {}, banners: 0 },
  { flag: true, props: { builders }, banners: 0 },
  { flag: true, props: { builders, showFakeProductCard: false }, banners: 1 },
])(
  'shows the category banner with its flag, unless builders take its place (%#)',
  async ({ flag, props, banners }) => {
    setFlag(LaunchDarklyFlags.EnablePlpCategoryDetails, flag);
    await show({ searchCategory: { name: 'Brake Pads', groupId: '7' }, ...props });
    const componentId = 'WEB_CATEGORY_PAGE_INFO_BANNER_BRAKE_PADS_7';
    expect(screen.UNSAFE_queryAllByProps({ componentId })).toHaveLength(banners);
  },
);

it("reports a builder's card by its place", async () => {
  const track = jest.spyOn(AnalyticsService, 'trackGAEvent').mockImplementation();
  await show({ builders });
  screen
    .UNSAFE_getByType(FakeProductCardsCarousel)
    .props.trackEvent({ builderTitle: 'Brakes', carouselIndex: 0 });
  expect(track).toHaveBeenCalledWith({
    category: 'product list screen',
    action: 'Build your Bundle - Brakes',
    label: 'Card # - 1/2',
  });
});

it.each([
  ['1', [{ missingVehicleAttributes: ['submodel'] }]],
  ['2', []],
])('asks for vehicle attributes only for the first page (product %s lacks one)', async (lacking, boxes) => {
  const fitment = { type: 'missing-attributes' as const, missingVehicleAttributes: ['submodel'] };
  await show({
    fitmentVehicle: accord,
    fitmentVehicleSpecLink: 'link',
    getACESFitment: ({ id }) => ({ loading: false, item: id === lacking ? { fitment } : undefined }),
  });
  expect(screen.UNSAFE_queryAllByType(CheckFitmentHeader).map(({ props }) => props)).toMatchObject(boxes);
});

it('searches for a suggested phrase alone, with the default refinements', async () => {
  const { setSearchPreferences, setRefinementPreferences } = await show({
    spellCorrection: {
      originalPhrase: 'breaks',
      suggestedPhrase: 'brakes',
      didCorrectResults: false,
      productsFoundForUncorrectedTerm: true,
    },
  });
  fireEvent.press(screen.getByText('Did you mean brakes?'));
  expect(setSearchPreferences).toHaveBeenCalledWith({ searchPhrase: 'brakes' });
  expect(setRefinementPreferences.mock.calls).toMatchObject([
    [{ activeFacetFilters: [], productSortingCriteria: { key: 'BEST_MATCH' } }],
  ]);
});

it('has a block for each reason to list interchangeable parts', async () => {
  await show({ isInterchangeSearch: true, hasInterchangeablePartsWithNoResults: true });
  expect(screen.getAllByText('Interchangeable Parts')).toHaveLength(2);
  expect(screen.getByText(/our interchangeable products below\.$/)).toBeOnTheScreen();
});
