import {
  GetFittedOilFiltersResponseSchema,
  GetOilBundleAddonsResponseSchema,
  GetOilBundleOffersResponseSchema,
  OilBundleRefinementOptionsResponseSchema,
} from '@client/contract/catalog/oilBundle';
import { ProductCardsResponseSchema } from '@client/contract/catalog/productCard';
import { ProductSearchResultSchema } from '@client/contract/catalog/search';
import { SelfServiceBuilderConfigSchema } from '@client/contract/catalog/selfServiceBuilder';
import qs from 'qs';
import { findProduct } from '../seed/products';
import { vehicleNamed } from '../seed/vehicles';
import { testApi } from './testApi';

const { send } = testApi();

test.each([
  ['', ['brakes', 'oil', 'battery', 'wash-day']],
  ['?categoryPathMap=C15680>C15694>15694-brake-pads', ['brakes']],
])('builder cards for %p', async (query, ids) => {
  const { productCards } = ProductCardsResponseSchema.parse(await send(`GET /productCards${query}`));
  expect(productCards.map(({ id }) => id)).toEqual(ids);
});

test('a category without builders has no cards', async () => {
  expect(await send('GET /productCards?categoryPathMap=C15566')).toMatchObject({ name: 'NotFoundError' });
});

describe('a builder', () => {
  test.each([
    ['brakes', 5],
    ['brakes/rear', 3],
    ['wash-day', 1],
  ])('%s has %i steps, and each finds products', async (path, count) => {
    const { steps, minSteps } = SelfServiceBuilderConfigSchema.parse(
      await send(`GET /selfServiceBuilders/${path}`),
    );
    expect(steps).toHaveLength(count);
    expect(minSteps).toBeLessThanOrEqual(count);
    for (const { action } of steps) {
      const { pathname, searchParams } = new URL(action, 'https://www.orv-shop.example');
      const [key, value] = searchParams.get('filterValue')?.split(':') ?? [];
      const search = {
        term: searchParams.get('searchTerm') ?? undefined,
        categoryGroupId: pathname.split('/').at(-1),
        filters: key ? [{ key, value }] : undefined,
      };
      const found = ProductSearchResultSchema.parse(await send(`GET /search?${qs.stringify(search)}`));
      expect({ action, found: found.numberOfProducts > 1 }).toEqual({ action, found: true });
    }
  });

  test.each(['nothing', 'wash-day/front'])('%s does not exist', async (path) => {
    expect(await send(`GET /selfServiceBuilders/${path}`)).toMatchObject({ name: 'NotFoundError' });
  });
});

describe('the oil builder', () => {
  test('offers oils of the wanted brands, types and grades', async () => {
    const options = OilBundleRefinementOptionsResponseSchema.parse(await send('GET /bundles/oil/refinement'));
    expect(options.viscosities).toContain('5W30');
    const offersWith = async (query: object) => {
      const response = await send(`GET /bundles/oil?${qs.stringify({ withViscosities: true, ...query })}`);
      return GetOilBundleOffersResponseSchema.parse(response).oilBundleOffers;
    };
    const all = await offersWith({ viscosities: ['5W30'] });
    expect(all.map(({ type }) => type)).toContain(undefined);
    for (const { viscosities = [] } of all) {
      expect(viscosities.map(({ name }) => name)).toEqual(['5W30']);
      expect(findProduct(viscosities[0]?.oilProductId ?? '')?.fit?.variant).toBe('5W30');
    }
    const types = [options.types?.[2]?.typeRegex];
    const brands = [options.brands?.[0]?.brandRegex];
    const [chosen, ...others] = await offersWith({ viscosities: ['5W30'], types, brands });
    expect([chosen?.name, others]).toEqual(['Marrowby Full Synthetic Bundle', []]);
  });

  test('has filters that fit, and one that does not', async () => {
    const vehicle = vehicleNamed('2015 Honda Civic');
    const query = qs.stringify({ filterIds: ['standard', 'extended'], vehicle });
    const { fittedFilters } = GetFittedOilFiltersResponseSchema.parse(
      await send(`GET /bundles/oil/filters?${query}`),
    );
    expect(fittedFilters.map(({ fitmentStatus }) => fitmentStatus)).toEqual([
      ...Array(4).fill('Exact Fit'),
      'Does Not Fit',
    ]);
  });

  test('has a gift among its add-ons', async () => {
    const { addons } = GetOilBundleAddonsResponseSchema.parse(await send('GET /bundles/oil/addons'));
    expect(addons.map(({ discountPercentage }) => discountPercentage)).toEqual(
      expect.arrayContaining([99.5, 100]),
    );
  });
});
