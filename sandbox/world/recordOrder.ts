/*
 * Turns a counted cart and its payments into the record of an order, in dollars. The lines are
 * sorted into three lists by how they are fulfilled, and which of these are filled decides whether
 * the record has a shipping address, a pickup person and separate shipping charges. Both
 * `placeOrder` and the seeded orders are built here, so it reads the cart and changes nothing in
 * it. The payments must already be in the cart when it is called.
 */
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type {
  BaseOrderItem,
  DeliveryOrderItem,
  OrderAssociatedAddress,
  PickupOrderItem,
  SameDayDeliveryOrderItem,
} from '@client/contract/commerce/order';
import type { Address } from '@client/contract/customer/address';
import { websiteUrl } from '../addresses';
import { productRecord } from '../seed/products/productRecord';
import { findStore } from '../seed/stores';
import { shippingAddressOf } from './cart';
import type { CountedCart, CountedLine } from './countCart';
import { toDollars } from './money';
import type { OrderRecord } from './orders';
import { shippingTimes } from './shipping';
import type { User } from './User';

/** Records a user's cart as a paid order. */
export function recordOrder(orderId: string, user: User, counted: CountedCart): OrderRecord {
  const { cart } = user;
  const shippingAddress = shippingAddressOf(user);
  // Gift cards come first, and another payment for the rest last.
  const billingAddress = cart.payments.findLast((payment) => payment.billingAddress)?.billingAddress;
  // A line goes to exactly one list and takes the fields of its mode with it. Cart order is kept
  // within a list, but not between lists.
  const ispuItems: PickupOrderItem[] = [];
  const sddItems: SameDayDeliveryOrderItem[] = [];
  const sthItems: DeliveryOrderItem[] = [];
  for (const line of counted.lines) {
    const item = toItem(line);
    switch (line.fulfillment.mode) {
      case FulfillmentMode.StorePickup: {
        // Throws for an unknown store, which ends the whole recording.
        const store = toItemStore(line.fulfillment.options.storeId);
        ispuItems.push({ ...item, fulfillmentMode: line.fulfillment.mode, store });
        break;
      }
      case FulfillmentMode.SameDayDelivery:
        // Same-day deliveries have no tracking page.
        sddItems.push({
          ...item,
          fulfillmentMode: line.fulfillment.mode,
          shipmentTracking: [{ code: `SD${orderId}` }],
        });
        break;
      case FulfillmentMode.HomeShipping: {
        // Derived from the order id alone, so all home-shipped lines of an order share one code:
        // order 1001 gives PX1001.
        const code = `PX${orderId}`;
        sthItems.push({
          ...item,
          fulfillmentMode: line.fulfillment.mode,
          shipmentInfo: shippingTimes(cart.shippingMethod),
          shipmentTracking: [{ code, url: `https://parcels.example/track/${code}` }],
        });
      }
    }
  }

  // `totalItemsCount` counts units, not lines: quantities of 2 and 3 make 5. `totalShippingCharge`
  // includes the same-day charge, so 599 and 800 cents are recorded as 13.99 dollars. The split
  // into two charges is added only when there are same-day items; otherwise both fields are
  // absent. The payments are copied into a new array, so a later addition to the record doesn't
  // reach the cart.
  return {
    totalItemsCount: counted.lines.reduce((total, { quantity }) => total + quantity, 0),
    ispuItems,
    sddItems,
    sthItems,
    productSubtotal: toDollars(counted.subTotal),
    totalAdjustment: toDollars(counted.totalAdjustment),
    totalCoreCharge: toDollars(counted.totalCoreCharge),
    totalShippingCharge: toDollars(counted.totalShipping + counted.sameDayDeliveryCharge),
    ...(sddItems.length > 0 && {
      sddShippingCharge: toDollars(counted.sameDayDeliveryCharge),
      sthShippingCharge: toDollars(counted.totalShipping),
    }),
    totalFees: toDollars(counted.totalFees),
    totalTax: toDollars(counted.totalTax),
    grandTotal: toDollars(counted.total),
    shippingAddress:
      shippingAddress && sddItems.length + sthItems.length > 0
        ? toOrderAddress(user, shippingAddress)
        : undefined,
    billingAddress: billingAddress && toOrderAddress(user, billingAddress),
    paymentInstructions: cart.payments.map(({ instruction, payPalEmail }) => ({
      paymentMethod: instruction.paymentMethod,
      amount: instruction.amount,
      account: instruction.account,
      payPalEmail,
    })),
    pickupPerson: ispuItems.length > 0 ? cart.pickupPerson : undefined,
    promotions: counted.discounts.filter(({ isDue }) => isDue).map(({ name }) => name),
  };
}

/**
 * `price` is for one unit, while `totalPrice` and `coreCharges` cover the line. The multiplication
 * happens in cents, before the conversion: 3 units at 1999 make 5997, or 59.97 dollars. The
 * adjustment is recorded separately and isn't deducted from `totalPrice`.
 */
function toItem({
  orderItemId,
  product,
  quantity,
  unitPrice,
  coreCharge,
  adjustment,
}: CountedLine): BaseOrderItem {
  const { productName, manufacturerName, partNumber, thumbnail, warrantyDetails, seoKeyword } =
    productRecord(product);
  return {
    orderItemId,
    productId: product.id,
    name: productName,
    brandName: manufacturerName,
    partNumber,
    thumbnail: thumbnail ?? '',
    warrantyDescription: warrantyDetails,
    url: `${websiteUrl}/p/${seoKeyword}/${product.id}`,
    quantity,
    price: toDollars(unitPrice),
    totalPrice: toDollars(unitPrice * quantity),
    adjustment: toDollars(adjustment),
    coreCharges: toDollars(coreCharge * quantity),
  };
}

/**
 * The store's id travels as `nickName`, as this shape has no id of its own here.
 */
function toItemStore(storeId: string): PickupOrderItem['store'] {
  const store = findStore(storeId);
  if (!store) throw new Error(`There is no store ${storeId}.`);
  const { id, address, city, state, zip, phone, banner } = store;
  return { nickName: id, address1: address, city, state, zipCode: zip, phone1: phone, storeBrand: banner };
}

function toOrderAddress(
  { account }: User,
  { firstName, lastName, addressLine1, addressLine2, city, state, zipCode = '', phone1, email1 }: Address,
): OrderAssociatedAddress {
  // The `||` lets an empty phone or e-mail fall back to the account as well, not just a missing
  // one. A guest has no account, so the fields end up as empty strings.
  return {
    firstName,
    lastName,
    addressLine1,
    addressLine2,
    city,
    state,
    zipCode,
    phone1: phone1 || account?.phone || '',
    email1: email1 || account?.email || '',
    nickName: `${firstName} ${lastName}, ${addressLine1}, ${city}, ${state}`,
  };
}
