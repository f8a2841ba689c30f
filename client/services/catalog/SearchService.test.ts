import { firstValueFrom } from 'rxjs';
import { scriptedAuth } from '../scriptedAuth';
import { ProductPricingService } from './ProductPricingService';
import { SearchService } from './SearchService';

function start() {
  const auth = scriptedAuth({ 'GET /search': {}, 'GET /autosuggest': [] });
  const service = new SearchService(auth, new ProductPricingService(auth, { warn: jest.fn() }));
  return { auth, service };
}

it.each([
  [{ products: ['1', '2'] }, { products: '1,2', allowMultiSelect: true }],
  [
    { products: '1,2', allowMultiSelect: false },
    { products: '1,2', allowMultiSelect: true },
  ],
  [
    { term: 'oil', allowMultiSelect: false },
    { term: 'oil', allowMultiSelect: false },
  ],
])('searches for %j', async (query, sent) => {
  const { auth, service } = start();
  const before = structuredClone(query);
  await firstValueFrom(service.search(query));
  expect(auth.requests[0]?.params).toEqual(sent);
  expect(query).toEqual(before);
});

it.each([
  ['Oil ', 'Oil '],
  ['\\uu12 \\u', 'u12 u'],
  ['\\U \\x', '\\U \\x'],
])('requests suggestions for "%s"', async (typed, term) => {
  const { auth, service } = start();
  await firstValueFrom(service.autosuggest(typed));
  expect(auth.requests[0]?.params).toEqual({ term, maxCount: 10 });
});
