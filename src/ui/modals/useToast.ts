import { useEffect } from 'react';
import { ToastService } from '@/core/toasts/ToastService';

/**
 * Shows a message, usually one from the store, as an informative toast: on mount and whenever it changes. A new
 * `onHide` shows it again, so pass a stable function.
 */
export function useToast(message: string | null | undefined, onHide?: () => void) {
  useEffect(() => {
    if (message) ToastService.showInformativeToast(message, { onHide });
  }, [message, onHide]);
}
