import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { CartService } from '@/core/thunks/CartService';

/** Takes a code, or a reward by its coupon type, off the order and has the cart reload. A failure leaves its card. */
export const cancelPromotion = (code: string) =>
  APIClient.promo.cancelCode(code).subscribe({
    next: () => CartService.refresh(),
    error: (error) => logger.warn('An error occurred while removing promotion', error),
  });
