import { useRef } from 'react';
import { logger } from '@/core/api/logger';
import { useActions } from '@/core/store/useActions';
import { useCleanup } from '@/core/streams/useCleanup';
import { removeFromSavedForLater } from '@/core/thunks/savedForLaterActions';
import { ToastService } from '@/core/toasts/ToastService';

const actions = { removeFromSavedForLater };

/** Returns the function that removes an entry from the saved list. Different entries may be removed side by side. */
export function useSavedItemRemoval() {
  const store = useActions(actions);
  const cleanup = useCleanup();
  // The second tap of a double tap removes nothing more.
  const running = useRef(new Set<string>());
  return (savedForLaterItemId: string) => {
    if (running.current.has(savedForLaterItemId)) return;
    running.current.add(savedForLaterItemId);
    const removal = store.removeFromSavedForLater(savedForLaterItemId).subscribe({
      error: (error) => {
        logger.error('Error removing the item from the SavedForLater list', error);
        ToastService.showErrorToast('There was a problem removing the item from the SavedForLater list.');
      },
    });
    removal.add(() => running.current.delete(savedForLaterItemId));
    cleanup.add(removal);
  };
}
