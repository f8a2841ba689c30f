import { scale } from '../base/scale';

/** Of the dot before an order's status, for those who centre it on a line of their own height. */
export const dotSize = scale(8);
