/*
 * Defines the shipping methods, their costs and the threshold for free shipping. Costs are kept in
 * cents and become dollars only in `readShipMode`. Methods are compared by identity, so callers
 * must pass the objects defined here and not copies: a copy of `standardShipping` would never be
 * free or shown as selected.
 */
import type { ShipMode, ShippingMethodLabel } from '@client/contract/commerce/cart';
import { toDollars } from './money';

/** The total, in cents, from which standard shipping is free. */
export const freeShippingThreshold = 35_00;

export interface ShippingMethod extends Omit<ShipMode, 'amount' | 'selected'> {
  /** In cents. */
  amount: number;
}

export const standardShipping: ShippingMethod = {
  modeId: '40501',
  amount: 5_99,
  displayText: 'Standard',
  displayMsgKey: 'SHIPPING_OPTION_STANDARD',
  shipsIn: { min: 1, max: 1 },
  arrivesIn: { min: 3, max: 5 },
};

export const shippingMethods: readonly ShippingMethod[] = [
  standardShipping,
  {
    modeId: '40502',
    amount: 12_99,
    displayText: 'Expedited',
    displayMsgKey: 'SHIPPING_OPTION_EXPEDITED',
    shipsIn: { min: 1, max: 1 },
    arrivesIn: { min: 2, max: 3 },
  },
  {
    modeId: '40503',
    amount: 24_99,
    displayText: 'Urgent',
    displayMsgKey: 'SHIPPING_OPTION_URGENT',
    shipsIn: { min: 1, max: 1 },
    arrivesIn: { min: 1, max: 1 },
  },
];

/** Returns a method's cost, given the amount in cents that counts towards free shipping. */
export const shippingCost = (method: ShippingMethod, purchase: number) =>
  method === standardShipping && purchase >= freeShippingThreshold ? 0 : method.amount;

/** How long a method takes, in words. */
export const shippingTimes = ({ shipsIn, arrivesIn }: ShippingMethod) => ({
  shipsIn: inWords(shipsIn),
  arrivesIn: inWords(arrivesIn),
});

/**
 * The plural follows `max`: 1 to 1 gives '1 business day', 3 to 5 gives '3-5 business days'.
 */
const inWords = ({ min, max }: ShippingMethodLabel) =>
  `${min === max ? min : `${min}-${max}`} business day${max === 1 ? '' : 's'}`;

/**
 * `amount` must follow the spread to replace the cents. Standard shipping costs 5.99 dollars for a
 * purchase of 3499 cents and nothing from 3500.
 */
export const readShipMode = (
  method: ShippingMethod,
  selected: ShippingMethod,
  purchase: number,
): ShipMode => ({
  ...method,
  amount: toDollars(shippingCost(method, purchase)),
  selected: method === selected,
});
