import { logger } from '@/core/api/logger';
import { CartService } from '@/core/thunks/CartService';

/** For a press that removes a code, or a reward by its coupon type, from the order. On failure its card stays. */
export function cancelPromotion(code: string): void {
  CartService.cancelCode(code).subscribe({ error: logFailedRemoval });
}

export const logFailedRemoval = (error: unknown): void =>
  logger.warn('An error occurred while removing promotion', error);
