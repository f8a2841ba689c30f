import type { CategoryFilter } from '@client/contract/catalog/search';
import { firstValueFrom } from 'rxjs';
import { openShareSheet } from '@/platform/system/openShareSheet';
import { isStrayTap } from '../navigation/strayTaps';
import { startApp } from '../thunks/thunkFixture';
import { RefinementPreferencesBuilder } from './RefinementPreferencesBuilder';
import { ShareService } from './ShareService';
import type { SearchPreferences } from './searchPreferences';
import { WebsiteUrlBuilder } from './WebsiteUrlBuilder';

jest.mock('@/platform/system/openShareSheet', () => ({
  openShareSheet: jest.fn(async () => ({ success: true })),
}));

const shop = 'https://www.orv-shop.example';
const searchCategory = { name: 'pads', groupId: '502' };

let app: Awaited<ReturnType<typeof startApp>>;
beforeEach(async () => {
  app = await startApp();
});

it.each<[SearchPreferences, string]>([
  [
    { searchPhrase: 'a & b', brand: { name: 'A', term: 'a' } },
    '/web/SearchResults?searchTerm=a%20%26%20b&sortBy=BEST_MATCH',
  ],
  [{ searchCategory }, '/c3/brake-pads/502?sortBy=BEST_MATCH'],
  [{ searchCategory: { ...searchCategory, groupId: '1' } }, '/c3/category/1?sortBy=BEST_MATCH'],
  [{ brand: { name: 'Acme Tools', term: 'acme' } }, '/brands/acme?sortBy=BEST_MATCH'],
  [{ interchangePartNumber: 'X&1' }, '/web/SearchResults?interchangePartNumber=X%261&sortBy=BEST_MATCH'],
  [
    { productIds: ['51', '20'] },
    '/web/SearchResults?searchTerm=51+OR+20&sortBy=BEST_MATCH&showTitle=no&pageId=partTypeList',
  ],
  [{ upc: '123' }, ''],
])('finds the page for %j', async (preferences, path) => {
  app.respond({ 'GET /categories/502': { categoryInfo: { url: `${shop}/c3/brake-pads/502` } } });
  const refinements = new RefinementPreferencesBuilder().build();
  expect(await firstValueFrom(WebsiteUrlBuilder.getProductListUrl(preferences, refinements))).toBe(
    shop + path,
  );
});

it('names all filters in the address, also those that the server has added', async () => {
  const values = [{ id: '30', value: '10|Parts>30|Pads' }];
  const refinements = {
    ...new RefinementPreferencesBuilder().build(),
    categoryFilter: {
      id: 'variant_categoryPath',
      filters: [{ id: '20', values }],
    } as unknown as CategoryFilter,
    activeCategoryFilters: [
      { topId: '20', subId: '30' },
      { topId: '20', subId: '31' },
    ],
    activeFacetFilters: [{ key: 'brand', value: 'A:B', id: 'A:B' }],
    promotedFacetFilters: [{ key: 'fits', value: 'Exact Fit', id: 'Exact Fit' }],
  };
  const url = await firstValueFrom(
    WebsiteUrlBuilder.getProductListUrl({ searchPhrase: 'pads' }, refinements),
  );
  expect(url.split('&').slice(2)).toEqual([
    'filterValue=variant_categoryPath:10%7CParts%3E30%7CPads',
    'filterValue=brand:A%3AB',
    'filterValue=fits:Exact%20Fit',
  ]);
});

it('shares links to what the user sees', async () => {
  app.respond({ 'POST /user/orders/lookup': { krypto: 'a+b/c=' } });
  const products = [{ id: '1', seoKeyword: 'pads' }, { id: '2' }];
  await firstValueFrom(ShareService.shareCartProductDetails({ products }));
  await firstValueFrom(ShareService.shareOrderInfo({ orderId: '9', email: 'a@b.example', lastName: 'Ames' }));
  const orderUrl = `${shop}/web/GuestOrderDetailsView?krypto=a%2Bb%2Fc%3D&isLegacyLink=false`;
  expect(jest.mocked(openShareSheet).mock.calls.flat()).toEqual([
    {
      title: 'Orvane Auto Parts Cart',
      subject: 'Orvane Auto Parts Cart',
      message: `I've shared a link to the following product detail pages of Orvane Auto Parts that I think would interest you! ${shop}/p/pads/1, ${shop}/p/product/2`,
    },
    {
      title: 'Order No. 9',
      subject: 'Order No. 9',
      message: `I've shared a link to my purchase from Orvane Auto parts for your reference. ${orderUrl}`,
    },
  ]);
});

it('waits for no answer once the user taps the app again, but for the second tap of a double tap', () => {
  jest.mocked(openShareSheet).mockReturnValueOnce(new Promise(() => {}));
  const complete = jest.fn();
  const tap = (timestamp: number) => isStrayTap({ pageX: 0, pageY: 0, timestamp });
  tap(1000);
  ShareService.shareCartProductDetails({ products: [] }).subscribe({ complete });
  tap(1200);
  expect(complete).not.toHaveBeenCalled();
  tap(5000);
  expect(complete).toHaveBeenCalledTimes(1);
});
