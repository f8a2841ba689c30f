import type { Subscription } from 'rxjs';
import { logger } from '@/core/api/logger';

/** Ends a subscription; a failure of its clean-up is logged under the owner's name and stops nobody. */
export function unsubscribeSafely(subscription: Subscription | undefined, owner: string): void {
  try {
    subscription?.unsubscribe();
  } catch (error) {
    logger.warn(`${owner}#unsubscribe failed`, error);
  }
}
