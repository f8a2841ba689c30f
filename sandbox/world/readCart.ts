/*
 * Translates a counted cart into the shapes that the API returns, with amounts converted from
 * cents to dollars. `readCart` counts the cart once and builds the light version from it.
 * `readFullCart` starts from that result and adds same-day delivery data, matching it to the items
 * by position. Same-day items leave `readCart` without an availability, and `readFullCart` fills
 * it in.
 */
import type {
  Cart,
  LightCart,
  OrderItemWithoutDeliveryInfo,
  OrderPrice,
  PromoCode,
} from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { productRecord } from '../seed/products/productRecord';
import { orderIdOf } from './cart';
import { type CountedCart, type CountedLine, countCart, sameDayZipOf } from './countCart';
import type { World } from './createWorld';
import { checkEligibility, estimateDelivery } from './delivery';
import { heldFulfillment } from './heldFulfillment';
import { toDollars } from './money';
import { freeShippingThreshold, shippingTimes } from './shipping';
import type { User } from './User';

/** Returns the cart in the API's format, without what only a same-day delivery needs. */
export function readCart(world: World, user: User): LightCart {
  const counted = countCart(world, user);
  const { lines, discounts, purchaseForFreeShipping } = counted;
  // A cart holds a single reward code, so the first match is enough. Without one,
  // `appliedVelmoraPromoCode` stays undefined.
  const reward = discounts.find(({ kind }) => kind === 'reward');
  // The amount missing for free shipping stops at zero: with a threshold of 3500 cents, a purchase
  // of 1200 leaves 2300, and one of 4000 leaves 0 instead of -500.
  return {
    orderId: orderIdOf(world, user),
    orderPrice: readPrice(counted),
    orderItems: lines.map((line) => readLine(world, user, line, discounts)),
    allAddedPromoCodes: discounts.filter(({ kind }) => kind === 'code').map(readPromotion),
    orderItemsLevelPromos: discounts.filter(({ kind }) => kind === 'bundle').map(readPromotion),
    appliedVelmoraPromoCode: reward && { ...readPromotion(reward), couponType: reward.couponType ?? '' },
    zipCodeForSameDayDelivery: sameDayZipOf(user),
    freeShippingThreshold: readFreeShippingThreshold(),
    amountToQualifyForFreeShipping: toDollars(Math.max(0, freeShippingThreshold - purchaseForFreeShipping)),
  };
}

/** Returns the cart in the API's format, with what can be delivered the same day, and when. */
export function readFullCart(world: World, user: User): Cart {
  const cart = readCart(world, user);
  // Can be missing. The eligibility check still runs then, but the estimate and each item's
  // `delivery` stay undefined.
  const zip = cart.zipCodeForSameDayDelivery;
  const toRequest = ({ productId, quantity }: { productId: string; quantity: number }) => ({
    sku: productId,
    quantity,
  });
  // The request lists the items in cart order, and the answer is read by index below. Filtering or
  // sorting the items here would give them each other's delivery methods.
  const { deliveryEligibleProducts, isZipCodeEligibleForSdd, cutOffTime, storeTimeZone } = checkEligibility(
    world,
    { zip, items: cart.orderItems.map(toRequest) },
  );
  return {
    ...cart,
    isZipEligibleForSameDayDelivery: isZipCodeEligibleForSdd,
    deliveryEstimate: zip
      ? estimateDelivery(world, {
          zip,
          items: cart.orderItems
            .filter(({ fulfillment }) => fulfillment.mode === FulfillmentMode.SameDayDelivery)
            .map(toRequest),
        })
      : undefined,
    orderItems: cart.orderItems.map((item, index) => {
      // An item without an entry, or without a same-day method, counts as having 0 units
      // available, so it is shown as unavailable and doesn't fail.
      const { method = {} } = deliveryEligibleProducts[index] ?? {};
      // Used just for items whose availability `readLine` left open. With 2 ordered and 1
      // deliverable, the item gets `available: false` and a quantity of 1. The others keep the
      // figures from their own stock.
      const quantity = method.SDD?.availableQuantity ?? 0;
      return {
        ...item,
        availability: item.availability ?? { available: item.quantity <= quantity, quantity },
        delivery: zip ? { zip, method, cutOffTime, storeTimeZone } : undefined,
      };
    }),
  };
}

export const readFreeShippingThreshold = () => ({
  amount: toDollars(freeShippingThreshold),
  currency: 'USD',
});

/**
 * The one place where the cart's totals leave cents. Each is converted on its own from the count,
 * so no sum is made in dollars.
 */
const readPrice = (counted: CountedCart): OrderPrice => ({
  subTotal: toDollars(counted.subTotal),
  totalAdjustment: toDollars(counted.totalAdjustment),
  totalCoreCharge: toDollars(counted.totalCoreCharge),
  sameDayDeliveryCharge: toDollars(counted.sameDayDeliveryCharge),
  totalShipping: toDollars(counted.totalShipping),
  totalFees: toDollars(counted.totalFees),
  totalTax: toDollars(counted.totalTax),
  total: toDollars(counted.total),
  balanceDue: toDollars(counted.balanceDue),
});

/**
 * Flips the sign, so a counted amount of -500 cents is reported as 5 dollars, and the reverse.
 * `active` tells whether the discount is due, not just whether its code was entered.
 */
const readPromotion = ({
  promoType,
  code,
  name,
  isDue,
  amount,
}: CountedCart['discounts'][number]): PromoCode => ({
  promoType,
  code,
  name,
  active: isDue,
  amount: toDollars(-amount),
});

function readLine(
  world: World,
  user: User,
  line: CountedLine,
  discounts: CountedCart['discounts'],
): OrderItemWithoutDeliveryInfo {
  const { orderItemId, fulfillment, product, quantity, stock, isRestricted } = line;
  const { productName, manufacturerName, partNumber, category, thumbnail, warrantyDetails } =
    productRecord(product);
  // `salePrice` and `unitPrice` both get this counted price, while `regularPrice` comes straight
  // from the product.
  const price = toDollars(line.unitPrice);
  // The reward reaches every product and is reported once for the whole cart, so it is kept off
  // the lines.
  const otherDiscounts = discounts.filter(({ kind }) => kind !== 'reward');
  // A discount is listed in `promoCodes` if it is due and reaches the line. One that doesn't reach
  // the line goes to the excluded list whether it is due or not, and one that reaches it but isn't
  // due appears in neither. Shipping times have a meaning for home shipping alone, so other modes
  // get 'N/A'.
  return {
    orderItemId,
    productId: product.id,
    quantity,
    fulfillment: heldFulfillment(world, user, fulfillment),
    productName,
    manufacturerName,
    partNumber,
    category,
    thumbnail,
    warrantyDetails,
    regularPrice: toDollars(product.regularPrice),
    salePrice: price,
    unitPrice: price,
    coreCharge: toDollars(product.coreCharge),
    shippable: product.isShippable,
    storePickable: product.isStorePickable,
    factoryDirectOrder: product.isFactoryDirect,
    // The availability of same-day items is checked by the delivery estimate instead.
    availability:
      fulfillment.mode === FulfillmentMode.SameDayDelivery
        ? undefined
        : { available: quantity <= stock, quantity: stock },
    promoCodes: otherDiscounts.filter(({ isDue, reaches }) => isDue && reaches(line)).map(readPromotion),
    excludedFromPromotions: product.isExcludedFromPromotions,
    excludedFromDiscountNames: otherDiscounts.filter(({ reaches }) => !reaches(line)).map(({ code }) => code),
    prop65: product.prop65,
    isMissingFromUnbxd: product.isDelisted,
    restrictedForSale: isRestricted,
    ...(fulfillment.mode === FulfillmentMode.HomeShipping
      ? shippingTimes(user.cart.shippingMethod)
      : { shipsIn: 'N/A', arrivesIn: 'N/A' }),
  };
}
