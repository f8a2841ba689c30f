import { TooManySavedForLaterItemsError } from '@client/contract/errors/typedErrors';
import { logger } from '@/core/api/logger';
import { ToastService } from '@/core/toasts/ToastService';

export function reportFailedSaveForLater(error: Error) {
  if (error instanceof TooManySavedForLaterItemsError) {
    logger.error('Too many items added to the SavedForLater list', error);
    ToastService.showErrorToast('Maximum 50 items can be added to the SavedForLater list.');
  } else {
    logger.error('Error adding item to SavedForLater list', error);
    ToastService.showErrorToast('There was a problem adding the item to the SavedForLater list.');
  }
}
