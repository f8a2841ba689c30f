import { scale } from '../base/scale';

/** The size of the dot before an order's status, for centring it on a custom line height. */
export const dotSize = scale(8);
