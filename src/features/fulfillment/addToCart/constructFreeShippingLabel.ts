/*
 * Words the free-shipping threshold: an amount of 35 ends in "free on orders $35+".
 */
import type { FreeShippingThreshold } from '@client/contract/commerce/cart';
import { defaultShipToHomeLabel } from '../common/fulfillmentUtils';

export const constructFreeShippingLabel = ({ amount }: FreeShippingThreshold): string =>
  `${defaultShipToHomeLabel} free on orders $${amount}+`;
