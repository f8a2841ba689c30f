import { generateHitSlop, scale } from '../base/scale';

export const iconSize = scale(12);
export const hitSlop = generateHitSlop(scale(14));
