import { RiriHttpError } from '@client/contract/errors/RiriHttpError';
import { logger } from '../api/logger';
import { defaultErrorMessage, extractErrorMessage } from '../texts/extractErrorMessage';
import { Toast, type ToastOptions } from './Toast';

/** How long a toast shows, in milliseconds; also the `delay` of one that is to follow another. */
export const TOAST_DEFAULT_DURATION = 5000;

/**
 * Short messages at the bottom of the screen, one at a time: a new one takes the place of the one before.
 *
 *     ToastService.showInformativeToast('Default vehicle updated.');
 *     save$.subscribe({ error: (error) => ToastService.showErrorToast(error) });
 */
class ToastServiceImpl {
  private activeToast: Toast | undefined;

  /** With an `onShow` or `onHidden` of its own a toast stands beside others. */
  showToast(message: string, options: ToastOptions = {}): Toast {
    const toast: Toast = new Toast(message, {
      duration: TOAST_DEFAULT_DURATION,
      onShow: () => this.setActiveToast(toast),
      // By now another may have taken its place.
      onHidden: () => {
        if (this.activeToast === toast) this.setActiveToast(undefined);
      },
      ...options,
    });
    toast.show();
    return toast;
  }

  /** The message goes to the log, too. */
  showInformativeToast(message: string, options?: ToastOptions): Toast {
    const toast = this.showToast(message, options);
    logger.info(message);
    return toast;
  }

  /** Says that something went wrong, and what, where the error has words for the user. The error is logged. */
  showSomethingWentWrongToast(error: unknown, kind: string, options: ToastOptions = {}): Toast {
    const isDanger = kind === 'danger';
    const hasMessage = error instanceof RiriHttpError || typeof error === 'string';
    const toast = this.showToast(hasMessage ? extractErrorMessage(error) : defaultErrorMessage, {
      opacity: 1,
      kind: isDanger ? 'danger' : 'warning',
      ...options,
    });
    const level = isDanger ? 'error' : 'warn';
    if (typeof error === 'string') logger[level](error);
    else logger[level](defaultErrorMessage, error);
    return toast;
  }

  showWarningToast(error: unknown, options?: ToastOptions): Toast {
    return this.showSomethingWentWrongToast(error, 'warning', options);
  }

  showErrorToast(error: unknown, options?: ToastOptions): Toast {
    return this.showSomethingWentWrongToast(error, 'danger', options);
  }

  showComingSoonToast(): Toast {
    return this.showToast('Coming Soon.');
  }

  hideToast(toast: Toast) {
    toast.hide();
  }

  /** Hides the toast that was active. */
  setActiveToast(toast: Toast | undefined) {
    this.activeToast?.hide();
    this.activeToast = toast;
  }
}

export const ToastService = new ToastServiceImpl();
