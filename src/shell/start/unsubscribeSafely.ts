import type { Subscription } from 'rxjs';
import { logger } from '@/core/api/logger';

/** Unsubscribes; an error in the teardown is logged under the owner's name instead of thrown. */
export function unsubscribeSafely(subscription: Subscription | undefined, owner: string): void {
  try {
    subscription?.unsubscribe();
  } catch (error) {
    logger.warn(`${owner}#unsubscribe failed`, error);
  }
}
