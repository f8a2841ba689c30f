import {
  constructSearchSuggestionLabel,
  extractFiltersFromQuery,
  getCaption,
  getCategoryBannerESpotName,
} from './searchFilters';
import type { SearchResultExtraData } from './searchPreferences';

it.each([
  [undefined, [], []],
  ['brand:Acme:x', [{ key: 'brand', value: 'Acme', id: 'Acme' }], []],
  ['variant_categoryPath:1>2>3|Pads', [], [{ topId: '2', subId: '3', value: '1>2>3|Pads' }]],
  [['variant_categoryPath:1>2', 'variant_categoryPath:1>|A>3', 'brand'], [], []],
])('reads the filters of a link: %j', (filterValue, facetFilters, categoryFilters) => {
  expect(extractFiltersFromQuery({ filterValue })).toEqual({ facetFilters, categoryFilters });
});

it('heads results by what was searched, the category first', () => {
  const named = { categoryName: 'Brake Pads' } as SearchResultExtraData;
  expect(getCaption({ searchPhrase: 'pads' }, named)).toBe('Brake Pads');
  expect(getCaption({ searchPhrase: '', brand: { name: 'Acme', term: 'a' } })).toBe('Acme');
  expect(getCaption({ interchangePartNumber: '5W30' })).toBe('#5W30');
  expect(getCaption({ productIds: ['1'] })).toBeUndefined();
});

it('names banners and suggestions', () => {
  expect(getCategoryBannerESpotName({ name: 'Brake Pads & Shoes', groupId: '123' })).toBe(
    'WEB_CATEGORY_PAGE_INFO_BANNER_BRAKE_PADS_SHOES_123',
  );
  const categorySuggestion = { name: 'Brakes', url: '/c3/brakes/1' };
  expect(constructSearchSuggestionLabel({ type: 'categorySuggestion', categorySuggestion })).toBe('Brakes');
  expect(constructSearchSuggestionLabel({ type: 'suggestion', suggestion: 'pads' })).toBe('pads');
});
