/** What an order costs. All amounts are whole cents; the API speaks of dollars. */

export const toCents = (dollars: number) => Math.round(dollars * 100);
export const toDollars = (cents: number) => cents / 100;

/** A line with what its price depends on. Price, core charge and fee are those of one piece. */
export interface PricedLine {
  quantity: number;
  unitPrice: number;
  coreCharge: number;
  fee: number;
  /** Where the line goes, in thousandths of a per cent: 7250 is 7.25 %. */
  taxRate: number;
}

/** What an offer takes off once the lines that it reaches cost enough together. */
export interface OfferTier {
  minPurchase?: number;
  percentOff?: number;
  amountOff?: number;
  maxDiscount?: number;
}

/** A discount on some of the lines. */
export interface Offer<Line> {
  reaches: (line: Line) => boolean;
  /** Lowest first; the last one whose minimum is met counts. */
  tiers: OfferTier[];
}

interface OrderCharges {
  shipping: number;
  sameDayDelivery: number;
}

export const priceOf = ({ unitPrice, quantity }: PricedLine) => unitPrice * quantity;

export const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);

/** Divides an amount by weight. What rounding leaves over goes to the heaviest. */
export function divide(amount: number, weights: number[]): number[] {
  const total = sum(weights);
  const shares = weights.map((weight) => (total ? Math.round((amount * weight) / total) : 0));
  const heaviest = weights.indexOf(Math.max(...weights));
  return shares.map((share, index) => (total && index === heaviest ? share + amount - sum(shares) : share));
}

/** Counts everything together. Each offer takes its part of what the offers before it have left. */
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
    /** The lines with what the offers take off each: 0 or less. */
    lines: items.map(({ line, left }) => ({ ...line, adjustment: left - priceOf(line) })),
  };
}

const discountOn = (purchase: number, { percentOff = 0, amountOff = 0, maxDiscount = Infinity }: OfferTier) =>
  Math.min(Math.round((purchase * percentOff) / 100) + amountOff, maxDiscount, purchase);
