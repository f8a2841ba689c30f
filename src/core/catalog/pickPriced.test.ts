import type { CurrentPrice } from '@client/services/catalog/ProductPricingService';
import { pickPriced } from './pickPriced';

it('leaves out what has no amount', () => {
  const free = { id: 'free', unitPrice: 0, regularRetail: 5, corePrice: 2 };
  const unpriced = [{ id: 'none' }, { id: 'null', unitPrice: null }] as CurrentPrice[];
  expect(pickPriced([free, ...unpriced, { id: 'saleOnly', unitPrice: 3 }])).toEqual([
    free,
    { id: 'saleOnly', unitPrice: 3, regularRetail: 3 },
  ]);
});
