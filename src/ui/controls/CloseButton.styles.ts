import { generateHitSlop, scale } from '../base/scale';

export const iconSize = scale(12);
/** @public For small icons without the button's room around them. */
export const hitSlop = generateHitSlop(scale(14));
