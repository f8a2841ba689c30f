import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { CartService } from '@/core/thunks/CartService';

/**
 * Removes a code, or a reward by its coupon type, from the order and reloads the cart. On failure its card
 * stays.
 */
export const cancelPromotion = (code: string) =>
  APIClient.promo.cancelCode(code).subscribe({
    next: () => CartService.refresh(),
    error: (error) => logger.warn('An error occurred while removing promotion', error),
  });
