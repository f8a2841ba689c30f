import type { OrderPrice } from '@client/contract/commerce/cart';
import type { PaymentInstruction } from '@client/contract/commerce/payment';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';

/** The totals of an order in dollars. Discounts are negative. */
type Pricing = Partial<Omit<OrderPrice, 'total'>> & { orderTotal?: number };

export type GiftCardPayment = Pick<PaymentInstruction, 'amount' | 'account'>;

export interface PricingInput {
  pricing: Pricing;
  giftCardPayment?: GiftCardPayment;
  /** Some item is shipped to the home. Same-day delivery does not count. */
  hasShippedItems?: boolean;
  hasSameDayDeliveryItems?: boolean;
}

const line = (label: string, value = 0) => ({ label, value });
const lineUnlessZero = (label: string, value?: number) => (value ? line(label, value) : undefined);

/** The labelled amounts of an order, in the order in which they are shown. Those that don't apply are undefined. */
export const constructPricing = ({
  pricing,
  giftCardPayment,
  hasShippedItems,
  hasSameDayDeliveryItems,
}: PricingInput) => ({
  subTotalPrice: line('Subtotal Price', pricing.subTotal),
  totalAdjustment: lineUnlessZero('Total Savings', pricing.totalAdjustment),
  totalCoreCharge: lineUnlessZero('Refundable Core Charges', pricing.totalCoreCharge),
  sameDayDeliveryCharge: hasSameDayDeliveryItems
    ? line('Same Day Home Delivery', pricing.sameDayDeliveryCharge)
    : undefined,
  totalShipping: hasShippedItems ? line('Shipping', pricing.totalShipping) : undefined,
  totalFees: lineUnlessZero('Fees', pricing.totalFees),
  totalTax: lineUnlessZero('Tax', pricing.totalTax),
  orderTotal: lineUnlessZero('Order Total', pricing.orderTotal),
  giftCardPayment: giftCardPayment && line(getGiftCardLabel(giftCardPayment), -giftCardPayment.amount),
});

const getGiftCardLabel = ({ account }: GiftCardPayment) =>
  `Gift card ${account ? `ending in ${account.slice(-4)}` : ''}`;

/** A loaded price that consists of one amount, with neither a sale nor a core charge. */
export const constructProductPriceAsyncState = (
  id: string,
  regularRetail: number,
): ProductPriceAsyncState => ({
  id,
  loading: false,
  item: { id, regularRetail, unitPrice: regularRetail },
});
