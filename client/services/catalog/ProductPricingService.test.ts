import { firstValueFrom } from 'rxjs';
import { BadCommunicationError } from '../../contract/errors/typedErrors';
import { scriptedAuth } from '../scriptedAuth';
import { ProductPricingService } from './ProductPricingService';

const flagged = { id: 'A', overwriteWithLatestMarketPrices: true, regularPrice: 10, salePrice: 9 };
const unflagged = { id: 'B', regularPrice: 12.99, salePrice: 0, coreCharge: 22 };
const marketPrice = { id: 'A', regularRetail: 11, unitPrice: 8, promotion: { tier: 0, priceByTier: [7] } };
const promotion = { status: 'not-active' };
const cataloguePriceA = { id: 'A', regularRetail: 10, unitPrice: 9 };
const cataloguePriceB = { id: 'B', regularRetail: 12.99, unitPrice: 12.99, corePrice: 22 };
const failure = new BadCommunicationError();

beforeEach(() => jest.useFakeTimers());

function start(script: Record<string, unknown> = {}) {
  const auth = scriptedAuth({ 'GET /products/prices': { prices: [marketPrice], promotion }, ...script });
  const logger = { warn: jest.fn() };
  return { auth, logger, service: new ProductPricingService(auth, logger) };
}

it('requests the market prices of the products that need them', async () => {
  const { auth, service } = start();
  const read = () => firstValueFrom(service.getPricesForProducts([flagged, unflagged], 'SAVE'));
  expect(await read()).toEqual({ prices: [cataloguePriceB, marketPrice], promotion });
  expect(auth.requests).toEqual([
    expect.objectContaining({
      params: { productIds: 'A', promoCode: 'SAVE' },
      options: {
        authentication: 'not-required',
        pricingState: 'required',
        retryIfDifferentUser: true,
        retryRequestCount: 0,
      },
    }),
  ]);

  auth.script['GET /products/prices'] = { prices: [] };
  expect(await read()).toEqual({ prices: [cataloguePriceA, cataloguePriceB] });
});

it('sends nothing when no product needs it', async () => {
  const { auth, service } = start();
  expect(await firstValueFrom(service.getPricesForProducts([unflagged, { id: 'C', coreCharge: 0 }]))).toEqual(
    { prices: [cataloguePriceB, { id: 'C' }] },
  );
  expect(await firstValueFrom(service.getPricesForStore([], 'none', 'default'))).toEqual({ prices: [] });
  expect(auth.requests).toEqual([]);
});

it('falls back on market prices of the last five minutes and of the same user', async () => {
  const { auth, logger, service } = start();
  const read = () => firstValueFrom(service.getPricesForProducts([flagged]));
  const failAfterSuccess = async (meanwhile: () => void) => {
    auth.script['GET /products/prices'] = { prices: [marketPrice], promotion };
    await read();
    meanwhile();
    auth.script['GET /products/prices'] = failure;
    return read();
  };

  expect(await failAfterSuccess(() => jest.advanceTimersByTime(4 * 60 * 1000))).toEqual({
    prices: [marketPrice],
  });
  expect(logger.warn.mock.calls).toEqual([
    ['Unable to fetch products pricing due to an error', { error: failure }],
  ]);
  expect(await failAfterSuccess(() => jest.advanceTimersByTime(6 * 60 * 1000))).toEqual({
    prices: [cataloguePriceA],
  });
  expect(await failAfterSuccess(() => auth.events$.next('logout'))).toEqual({ prices: [cataloguePriceA] });

  await expect(firstValueFrom(service.getPrices(['A']))).rejects.toBe(failure);
});

it('has no cached prices for another store', async () => {
  const { auth, logger, service } = start({ 'GET /products/prices/byStore': { prices: [marketPrice] } });
  const read = () => firstValueFrom(service.getPricesForProductsForStore([flagged], 'pla', '1020'));
  expect(await read()).toEqual({ prices: [marketPrice] });
  auth.script['GET /products/prices/byStore'] = failure;
  expect(await read()).toEqual({ prices: [cataloguePriceA] });
  expect(logger.warn.mock.calls).toEqual([
    ['Unable to fetch products pricing for store due to an error', { error: failure }],
  ]);
});

it('copies prices into products', () => {
  const { logger, service } = start();
  const products = [{ ...flagged, productName: 'Filter' }, { ...flagged, id: 'D' }, unflagged];
  const prices = [
    { id: 'A', unitPrice: 1, regularRetail: 1 },
    { id: 'A', unitPrice: 8.99, regularRetail: 10.99, corePrice: 5 },
    { id: 'D', unitPrice: 10.99, regularRetail: 10.99 },
  ];
  expect(service.applyPricesToProducts(products, prices)).toEqual([
    { ...products[0], salePrice: 8.99, regularPrice: 10.99, coreCharge: 5, onSale: true },
    { ...products[1], salePrice: 10.99, regularPrice: 10.99, coreCharge: 0, onSale: false },
    unflagged,
  ]);
  expect(logger.warn.mock.calls).toEqual([
    ['No pricing for product. Defaulting to previously known prices', { product: unflagged }],
  ]);
});
