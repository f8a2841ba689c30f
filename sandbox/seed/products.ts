import type { Prop65Value } from '@client/contract/commerce/cartEnums';
import { findCategory, type SeedCategory } from './categories';
import { once } from './once';
import { accessoriesAndTools } from './products/accessoriesAndTools';
import { type PartBrandId, partBrands } from './products/brands';
import { electricAndBrakes } from './products/electricAndBrakes';
import { engineAndChassis } from './products/engineAndChassis';
import { type FitFamily, fitFamilies } from './products/fitFamilies';
import { oilAndCare } from './products/oilAndCare';
import type { PartKind, PartLine, ProductKind } from './products/partKinds';
import { specialProducts } from './products/specialProducts';
import { starsOf } from './products/stars';
import { vary } from './vary';

/** A product of the catalogue. All prices are cents. */
export interface SeedProduct {
  /** The SKU. */
  id: string;
  /** What its pictures show. */
  kind: ProductKind;
  brand: PartBrandId;
  productName: string;
  partNumber: string;
  /** The vehicle maker's part number. Parts that share it are interchangeable. */
  originalNumber?: string;
  barcode: string;
  partType: string;
  /** The menu's leaf category that holds the product. */
  menuCategory: SeedCategory;
  about: string;
  specifications: { name: string; value: string }[];
  warrantyDetails: string;
  pictureCount: number;

  regularPrice: number;
  /** The price charged now: below the regular one when it is on sale. */
  salePrice: number;
  coreCharge: number;
  /** The statutory fee per unit. */
  fee: number;
  /** The catalogue price may be out of date, so the app has to fetch the current one. */
  hasMarketPrice: boolean;
  isExcludedFromPromotions: boolean;
  /** Loyalty points, such as "2x". */
  bonusPoints?: string;

  /** Pounds. */
  weight: number;
  /**
   * The stock level, which `world/stock.ts` turns into counts. "somewhere" means that every second store has
   * it, "nowhere" that it can only be shipped, and "gone" that it is sold out everywhere.
   */
  stock: 'many' | 'few' | 'somewhere' | 'nowhere' | 'gone';
  isShippable: boolean;
  isStorePickable: boolean;
  isFactoryDirect: boolean;
  isHazardous: boolean;
  /** False: it is shown, but not sold online. */
  isBuyable: boolean;
  /** Removed from the catalogue: searches still count it, but no response includes it. */
  isDelisted: boolean;
  prop65?: Prop65Value;
  /** States where it must not be sold. */
  restrictedIn: readonly string[];

  /** Absent for a universal part. */
  fit?: {
    family: FitFamily;
    variant: string;
    side?: string;
    condition?: PartLine['condition'];
    isForEngines?: boolean;
  };
  /** How many reviews gave 1, 2, 3, 4 and 5 stars. */
  stars: readonly number[];
  questionCount: number;
  /** How well it sells, from 0 to 1000. */
  popularity: number;
}

const partKinds = [...electricAndBrakes, ...engineAndChassis, ...oilAndCare, ...accessoriesAndTools];

export const products = once(() =>
  partKinds.flatMap((part) => part.lines.flatMap((line) => productsOfLine(part, line))),
);

const productsById = once(() => new Map(products().map((product) => [product.id, product])));

export const findProduct = (id: string): SeedProduct | undefined => productsById().get(id);

/** Looks a product up by part number, which is how the rest of the seed refers to products. */
export function productNumbered(partNumber: string): SeedProduct {
  const product = products().find((one) => one.partNumber === partNumber);
  if (!product) throw new Error(`The catalogue has no part ${partNumber}.`);
  return product;
}

const variantsOf = ({ fits }: PartKind, { price, variants }: PartLine): readonly string[] =>
  typeof price === 'object' ? Object.keys(price) : (variants ?? (fits ? fitFamilies[fits] : ['']));

function productsOfLine(part: PartKind, line: PartLine): SeedProduct[] {
  return variantsOf(part, line).flatMap((variant, index) =>
    (part.sides ?? ['']).map((side, sideIndex) => {
      const code = part.fits === 'platform' ? Number(variant) + sideIndex : part.fits ? variant : index + 1;
      return createProduct(part, line, { variant, side, code: String(code) });
    }),
  );
}

function createProduct(
  part: PartKind,
  line: PartLine,
  { variant, side, code }: { variant: string; side: string; code: string },
): SeedProduct {
  const partNumber = line.prefix + code;
  const random = (about: string, size: number) => vary(`${partNumber} ${about}`, size);
  const fillIn = (text: string) => text.replace('{variant}', variant).replace('{side}', side);

  // Left and right cost the same. Prices end in 99 cents.
  const randomForBothSides = (about: string, size: number) => vary(`${line.prefix}${variant} ${about}`, size);
  const price = typeof line.price === 'number' ? line.price : (line.price[variant] ?? 0);
  const isPricedByVehicle = part.fits === 'platform' || part.fits === 'battery';
  const surcharge = isPricedByVehicle ? randomForBothSides('price', 10) / 100 : 0;
  const regularPrice = Math.floor(price * (1 + surcharge)) * 100 + 99;
  // Oil is cheaper in a bundle instead.
  const isOnSale = randomForBothSides('sale', 7) === 0 && regularPrice > 1000 && part.fits !== 'oil';
  const salePrice = isOnSale
    ? Math.floor((regularPrice * (75 + randomForBothSides('discount', 16))) / 10_000) * 100 + 99
    : regularPrice;
  const isFactoryDirect = part.isFactoryDirect ?? false;

  return {
    id: String(10_000_000 + random('id', 90_000_000)),
    kind: part.kind,
    brand: line.brand,
    productName: fillIn(line.name),
    partNumber,
    originalNumber: part.fits === 'platform' ? `${10_000 + vary(part.partType, 90_000)}-${code}` : undefined,
    barcode: `0${10_000 + vary(line.brand, 90_000)}${100_000 + random('barcode', 900_000)}`,
    partType: part.partType,
    menuCategory: findCategory(part.category) as SeedCategory,
    about: part.about,
    specifications: Object.entries({ ...part.specs, ...line.specs }).map(([name, value]) => ({
      name,
      value: fillIn(value),
    })),
    warrantyDetails: line.warranty ?? '',
    pictureCount: 1 + random('pictures', 4),

    regularPrice,
    salePrice,
    coreCharge: (part.coreCharge ?? 0) * 100,
    fee: (part.fee ?? 0) * 100,
    hasMarketPrice: random('market', 3) > 0,
    isExcludedFromPromotions: isFactoryDirect || random('promotions', 12) === 0,
    bonusPoints: random('points', 10) === 0 ? `${2 + random('more points', 4)}x` : undefined,

    weight: part.weight,
    stock: (['few', 'few', 'somewhere', 'nowhere'] as const)[random('stock', 16)] ?? 'many',
    isShippable: !part.isPickupOnly,
    isStorePickable: !isFactoryDirect,
    isFactoryDirect,
    isHazardous: part.isHazardous ?? false,
    isBuyable: true,
    isDelisted: false,
    prop65: part.prop65,
    restrictedIn: part.restrictedIn ?? [],

    fit: part.fits && {
      family: part.fits,
      variant,
      side: side || undefined,
      condition: line.condition,
      isForEngines: part.isForEngines,
    },
    stars: starsOf(partNumber),
    questionCount: random('questions', 8),
    popularity: random('popularity', 1000),
    ...specialProducts[partNumber],
  };
}

/** Whether the product has to be installed in a vehicle. */
export const isInstalled = ({ fit }: SeedProduct) => fit !== undefined && fit.family !== 'oil';

/** Returns the brand's display name. */
export const brandNameOf = ({ brand }: SeedProduct) => partBrands[brand].name;
