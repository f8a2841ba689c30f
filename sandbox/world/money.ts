/** Order arithmetic uses whole cents. The API uses dollars. */

export const toCents = (dollars: number) => Math.round(dollars * 100);
export const toDollars = (cents: number) => cents / 100;

/** A line with the data that its price depends on. Price, core charge and fee are per unit. */
export interface PricedLine {
  quantity: number;
  unitPrice: number;
  coreCharge: number;
  fee: number;
  /** The destination's tax rate, in thousandths of a per cent: 7250 is 7.25%. */
  taxRate: number;
}

/** An offer's discount once the eligible lines reach a minimum total. */
export interface OfferTier {
  minPurchase?: number;
  percentOff?: number;
  amountOff?: number;
  maxDiscount?: number;
}

/** A discount on some of the lines. */
export interface Offer<Line> {
  reaches: (line: Line) => boolean;
  /** Lowest first. The last one whose minimum is met applies. */
  tiers: OfferTier[];
}

interface OrderCharges {
  shipping: number;
  sameDayDelivery: number;
}

export const priceOf = ({ unitPrice, quantity }: PricedLine) => unitPrice * quantity;

export const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);

/** Splits an amount by weight. The rounding remainder goes to the heaviest. */
export function divide(amount: number, weights: number[]): number[] {
  const total = sum(weights);
  const shares = weights.map((weight) => (total ? Math.round((amount * weight) / total) : 0));
  const heaviest = weights.indexOf(Math.max(...weights));
  return shares.map((share, index) => (total && index === heaviest ? share + amount - sum(shares) : share));
}

/** Calculates an order's totals. Each offer applies to what is left after the offers before it. */
export function countOrder<Line extends PricedLine, SomeOffer extends Offer<Line>>(
  lines: Line[],
  offers: SomeOffer[],
  { shipping, sameDayDelivery }: OrderCharges,
) {
  const items = lines.map((line) => ({ line, left: priceOf(line) }));
  const discounts = offers.map((offer) => {
    const reached = items.filter(({ line }) => offer.reaches(line));
    const purchase = sum(reached.map(({ line }) => priceOf(line)));
    const tier = offer.tiers.findLast(({ minPurchase = 0 }) => purchase > 0 && purchase >= minPurchase);
    const prices = reached.map(({ left }) => left);
    const amount = tier ? discountOn(sum(prices), tier) : 0;
    const shares = divide(amount, prices);
    for (const [index, item] of reached.entries()) item.left -= shares[index] ?? 0;
    return { ...offer, isDue: tier !== undefined, amount };
  });

  const subTotal = sum(lines.map(priceOf));
  const totalAdjustment = sum(items.map(({ left }) => left)) - subTotal;
  const totalCoreCharge = sum(lines.map(({ coreCharge, quantity }) => coreCharge * quantity));
  const totalFees = sum(lines.map(({ fee, quantity }) => fee * quantity));
  const totalTax = Math.round(sum(items.map(({ line, left }) => line.taxRate * left)) / 100_000);
  return {
    subTotal,
    totalAdjustment,
    totalCoreCharge,
    sameDayDeliveryCharge: sameDayDelivery,
    totalShipping: shipping,
    totalFees,
    totalTax,
    total: subTotal + totalAdjustment + totalCoreCharge + sameDayDelivery + shipping + totalFees + totalTax,
    /** The offers with whether their conditions are met, and what they take off. */
    discounts,
    /** The lines, each with its discount as a zero or negative adjustment. */
    lines: items.map(({ line, left }) => ({ ...line, adjustment: left - priceOf(line) })),
  };
}

const discountOn = (purchase: number, { percentOff = 0, amountOff = 0, maxDiscount = Infinity }: OfferTier) =>
  Math.min(Math.round((purchase * percentOff) / 100) + amountOff, maxDiscount, purchase);
