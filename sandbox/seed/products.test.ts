/*
 * Checks the seed catalogue as a whole: its identifiers are unique and its records parse, a sample
 * of cars gets exact matches for three wearing parts, and oil bundles cost less than their
 * cheapest separate items. The checks run on the generated products, so a changed part line can
 * break them without any change here.
 */
import { FitmentStatus } from '@client/contract/catalog/fitmentEnums';
import { ProductWithOldPriceSchema } from '@client/contract/catalog/product';
import { filtersOf, findOilOffers } from './oilBundles';
import { findProduct, products } from './products';
import { fitmentFor } from './products/fitment';
import { productRecord } from './products/productRecord';
import { vehiclesLike } from './vehicles';

test('the shelves are full, and no two products share a number', () => {
  const numbersOf = (key: 'id' | 'partNumber' | 'barcode') =>
    new Set(products().map((product) => product[key]));
  expect(products().length).toBeGreaterThan(600);
  // Ids and barcodes are computed within a limited range, so a new part can clash with an old one.
  // Comparing three sizes at once shows which identifier did.
  expect([numbersOf('id').size, numbersOf('partNumber').size, numbersOf('barcode').size]).toEqual(
    Array(3).fill(products().length),
  );
  expect(new Set(products().map(({ menuCategory }) => menuCategory.path[0])).size).toBe(15);
  for (const product of products()) {
    expect(product.menuCategory.categories).toBeUndefined();
    ProductWithOldPriceSchema.parse(productRecord(product));
  }
});

test('every car finds what wears out', () => {
  const cars = vehiclesLike({ type: '3' }).filter((_, index) => index % 50 === 0);
  expect(cars.length).toBeGreaterThan(100);
  for (const car of cars) {
    // One judge serves the whole catalogue, because it remembers the car's suitable variants per
    // family.
    const judge = fitmentFor(car);
    const partTypes = products()
      .filter((product) => judge(product)?.status === FitmentStatus.Exact)
      .map(({ partType }) => partType);
    const missing = ['Batteries', 'Brake Pads', 'Wiper Blades'].filter((type) => !partTypes.includes(type));
    // The car stands on both sides only so that a failure prints it.
    expect({ car, missing }).toEqual({ car, missing: [] });
  }
});

test('an oil change costs less as a bundle than piece by piece', () => {
  for (const { name, price, filterIdentifiers, viscosities = [] } of findOilOffers([], [], [])) {
    const cheapest = (prices: number[]) => Math.min(...prices);
    const oil = cheapest(viscosities.map(({ oilProductId }) => findProduct(oilProductId)?.salePrice ?? 0));
    const filter = cheapest(filtersOf(filterIdentifiers).map(({ salePrice }) => salePrice));
    // The bundle's price is in dollars, the products' prices are in cents.
    expect({ name, saves: oil + filter > Number(price) * 100 }).toEqual({ name, saves: true });
  }
});
