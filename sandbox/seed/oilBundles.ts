import type { OilBundleOffer, OilType } from '@client/contract/catalog/oilBundle';
import { once } from './once';
import { productNumbered, products, type SeedProduct } from './products';
import { type PartBrandId, partBrands } from './products/brands';
import { picturePath } from './products/productRecord';

// An offer is five quarts of an oil, in the grade that the vehicle needs, and one of several filters, for one price.

/** Groups of filters with the same price, by part number prefix. */
const filterGroups: Record<string, { name: string; prefixes: string[] }> = {
  standard: { name: 'a standard Corvald or Fenwark oil filter', prefixes: ['CL', 'FL'] },
  extended: { name: 'an extended life Corvald or Osterby oil filter', prefixes: ['CXL', 'OL'] },
};

export const oilTypes: OilType[] = [
  { typeName: 'Conventional Oil', typeRegex: 'conventional' },
  { typeName: 'Synthetic Blend Oil', typeRegex: 'synthetic-blend' },
  { typeName: 'Full Synthetic Oil', typeRegex: 'full-synthetic' },
];

interface OilOffer {
  brand: PartBrandId;
  /** The prefix of the oil's part numbers. */
  prefix: string;
  name: string;
  price: string;
  /** The oil type. An offer without one is listed among the others. */
  type?: string;
  groups: string[];
}

const offers: OilOffer[] = [
  {
    brand: 'marrowby',
    prefix: 'MCV-',
    name: 'Marrowby Conventional Bundle',
    price: '22.99',
    type: 'conventional',
    groups: ['standard'],
  },
  {
    brand: 'marrowby',
    prefix: 'MSB-',
    name: 'Marrowby Synthetic Blend Bundle',
    price: '26.99',
    type: 'synthetic-blend',
    groups: ['standard'],
  },
  {
    brand: 'marrowby',
    prefix: 'MFS-',
    name: 'Marrowby Full Synthetic Bundle',
    price: '30.99',
    type: 'full-synthetic',
    groups: ['standard'],
  },
  {
    brand: 'osterby',
    prefix: 'OFS-',
    name: 'Osterby Full Synthetic Bundle',
    price: '37.99',
    type: 'full-synthetic',
    groups: ['standard', 'extended'],
  },
  {
    brand: 'osterby',
    prefix: 'OHM-',
    name: 'Osterby High Mileage Bundle',
    price: '44.99',
    groups: ['extended'],
  },
];

export const oilBrands = once(() =>
  [...new Set(offers.map(({ brand }) => brand))].map((brand) => ({
    brandName: partBrands[brand].name,
    brandImage: `/sandbox-images/brands/${brand}.svg`,
    brandRegex: brand,
  })),
);

/**
 * Finds the offers of these brands and types, each with its oils of these grades. An empty list matches all.
 */
export function findOilOffers(brands: string[], types: string[], grades: string[]): OilBundleOffer[] {
  const isWanted = (list: string[], value = '') => list.length === 0 || list.includes(value);
  return offers
    .filter(({ brand, type }) => isWanted(brands, brand) && isWanted(types, type))
    .map((offer) => ({
      ...offer,
      oils: products().filter(
        ({ partNumber, fit }) => partNumber.startsWith(offer.prefix) && isWanted(grades, fit?.variant),
      ),
    }))
    .filter(({ oils }) => oils.length > 0)
    .map(({ prefix, name, price, type, groups, oils }) => ({
      oilIdentifier: prefix.replace('-', '').toLowerCase(),
      name,
      price,
      shortDescription: '5 quarts of oil and a filter',
      subtext: `Includes ${groups.map((group) => filterGroups[group]?.name).join(' or ')}`,
      imagePath: picturePath(productNumbered(`${prefix}5W30`)),
      filterIdentifier: groups[0] ?? '',
      filterIdentifiers: groups,
      type: oilTypes.find(({ typeRegex }) => typeRegex === type)?.typeName,
      viscosities: oils.map(({ id, fit }) => ({ name: fit?.variant ?? '', oilProductId: id })),
    }));
}

export const filtersOf = (groups: string[]): SeedProduct[] => {
  const prefixes = groups.flatMap((group) => filterGroups[group]?.prefixes ?? []);
  return products().filter(({ partNumber }) => prefixes.includes(partNumber.replace(/\d+$/, '')));
};

/** The oil change add-ons, each with its bundle discount in per cent. */
export const oilAddons = once(() =>
  (
    [
      ['KTW-4', undefined],
      ['MAD1', undefined],
      // A gift.
      ['PIC3', 100],
      // Just short of a gift, so it costs its usual price.
      ['QWF2', 99.5],
      ['PTC1', undefined],
    ] as const
  ).map(([partNumber, discountPercentage]) => ({ product: productNumbered(partNumber), discountPercentage })),
);
