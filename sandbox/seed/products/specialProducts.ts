import type { SeedProduct } from '../products';

/**
 * Overrides for individual products, by part number. Each makes a rare case visible and testable;
 * `../README.md` lists them.
 */
export const specialProducts: Record<string, Partial<SeedProduct>> = {
  // The developers' menu links to these pads.
  PXD1613: { id: '10413532', stock: 'many' },
  // A sale with a core charge and a fee, and a plain price: together they make an order that is easy to
  // calculate.
  'KGD-35': { regularPrice: 18_999, salePrice: 16_999, stock: 'many', isExcludedFromPromotions: false },
  QB22: { regularPrice: 2499, salePrice: 2499, stock: 'many', isExcludedFromPromotions: false },
  // Loyalty points with more than one digit.
  'OFS-5W30': { bonusPoints: '10x', stock: 'many' },
  // Neither shipped nor picked up, and one that isn't sold online at all.
  'KTW-5': { isShippable: false, isStorePickable: false },
  'HSS-3': { isBuyable: false },
  // Sold out everywhere, shipped only, and in stock at some stores.
  'ZCR-3': { stock: 'gone' },
  'KTP-2': { stock: 'nowhere' },
  PIC4: { stock: 'somewhere' },
  BC502: { stock: 'few' },
  // Recently delisted, so the first page of floor mats is two products short.
  GRM2: { isDelisted: true, popularity: 1000 },
  SFM1: { isDelisted: true, popularity: 1000 },
  // Reviews and questions: none, three, four, and very many.
  PTC1: { stars: [31, 28, 60, 214, 755], questionCount: 4, pictureCount: 4 },
  PTC2: { stars: [0, 0, 1, 0, 2], questionCount: 3 },
  PTC4: { stars: [0, 0, 0, 0, 0], questionCount: 0 },
};
