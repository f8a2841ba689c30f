import { ErrorNames } from '@client/contract/errors/ErrorNames';
import { loggedRecords } from '@test/log';
import { firstValueFrom, of } from 'rxjs';
import { startApp } from '../thunks/thunkFixture';
import { ProductService } from './ProductService';

let app: Awaited<ReturnType<typeof startApp>>;
beforeEach(async () => {
  app = await startApp();
});

it('returns the products that are in the catalogue, in the requested order', async () => {
  app.respond({ 'GET /products': { products: [{ id: '3' }, { id: '1' }] } });
  expect(await firstValueFrom(ProductService.getProducts(['1', '2', '3']))).toEqual([
    { id: '1' },
    { id: '3' },
  ]);
  app.respond({ 'GET /products': { products: [] } });
  expect(await firstValueFrom(ProductService.getProduct('2'))).toBeUndefined();
});

it('takes products for buyable and without rebate when their notices can not be read', async () => {
  app.server.refuseNext('GET /products/1/messages', ErrorNames.NOT_FOUND, 404);
  app.server.refuseNext('GET /products/messages', ErrorNames.BAD_REQUEST);
  expect(await firstValueFrom(ProductService.getProductSpecificMessagesSafe(of('1')))).toEqual({
    buyable: true,
    messages: [],
  });
  expect(await firstValueFrom(ProductService.getRebateProductsSafe(of(['1'])))).toEqual([]);
  expect(loggedRecords().map(({ message }) => message)).toEqual(
    expect.arrayContaining([
      'Error loading product specific messages',
      'Error loading rebate eligible products',
    ]),
  );
});
