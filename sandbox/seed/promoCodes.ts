import type { OfferTier } from '../world/money';
import type { SeedProduct } from './products';

export interface PromoCode {
  /** In upper case. Input is matched case-insensitively. */
  code: string;
  name: string;
  /** Amounts in cents. */
  tiers: OfferTier[];
  /** The group id of the discounted category. When absent, all products are discounted. */
  category?: string;
  /** Why the code is rejected for every user. */
  refusedAs?: 'used' | 'unavailable';
  /** How long the code stays valid after it is entered, in ms. */
  lifetime?: number;
}

const promoCodes: readonly PromoCode[] = [
  {
    code: 'SAVES15',
    name: '15% off the order, up to $25 - Online Only',
    tiers: [{ percentOff: 15, maxDiscount: 25_00 }],
  },
  {
    code: 'ORVSAVES25',
    name: '10% off $50, 20% off $100, 25% off $200, up to $50 - Online Only',
    tiers: [
      { minPurchase: 50_00, percentOff: 10, maxDiscount: 50_00 },
      { minPurchase: 100_00, percentOff: 20, maxDiscount: 50_00 },
      { minPurchase: 200_00, percentOff: 25, maxDiscount: 50_00 },
    ],
  },
  { code: 'STOP20', name: '20% off brake parts', tiers: [{ percentOff: 20 }], category: '15680' },
  { code: 'BIG100', name: '$100 off orders of $1,000', tiers: [{ minPurchase: 1000_00, amountOff: 100_00 }] },
  { code: 'HURRY5', name: '$5 off for two minutes', tiers: [{ amountOff: 5_00 }], lifetime: 2 * 60 * 1000 },
  { code: 'WELCOME10', name: '10% off the first order', tiers: [{ percentOff: 10 }], refusedAs: 'used' },
  { code: 'SPRING30', name: '30% off next spring', tiers: [{ percentOff: 30 }], refusedAs: 'unavailable' },
];

export const findPromoCode = (text: string) =>
  promoCodes.find(({ code }) => code === text.trim().toUpperCase());

/** Whether a code applies to a product, once its conditions are met. */
export const isReachedBy = ({ category }: PromoCode, product: SeedProduct) =>
  !product.isExcludedFromPromotions &&
  (!category || product.menuCategory.path.some(({ groupId }) => groupId === category));
