import { RiriHttpError } from '@client/contract/errors/RiriHttpError';
import { logger } from '../api/logger';
import { defaultErrorMessage, extractErrorMessage } from '../texts/extractErrorMessage';
import { Toast, type ToastOptions } from './Toast';

/** How long a toast shows, in milliseconds; also the `delay` of one that is to follow another. */
export const TOAST_DEFAULT_DURATION = 5000;

/**
 * Short messages at the bottom of the screen, one at a time: a new one replaces the previous one. The methods are
 * bound, so they can be passed as callbacks.
 *
 *     ToastService.showInformativeToast('Default vehicle updated.');
 *     useObservable(() => APIClient.vehicle.getTypes(), [], { onError: ToastService.showErrorToast });
 */
class ToastServiceImpl {
  /** The one that is up; to be changed with `setActiveToast`. */
  activeToast: Toast | undefined;

  /** A toast with its own `onShow` or `onHidden` shows alongside others. */
  showToast = (message: string, options: ToastOptions = {}): Toast => {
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
  };

  /** Shows the message and logs it. */
  showInformativeToast = (message: string, options?: ToastOptions): Toast => {
    const toast = this.showToast(message, options);
    logger.info(message);
    return toast;
  };

  /** Shows the error's message if it is meant for users, or else a general one, and logs the error. */
  showSomethingWentWrongToast = (error: unknown, kind: string, options: ToastOptions = {}): Toast => {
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
  };

  showWarningToast = (error: unknown, options?: ToastOptions): Toast =>
    this.showSomethingWentWrongToast(error, 'warning', options);

  showErrorToast = (error: unknown, options?: ToastOptions): Toast =>
    this.showSomethingWentWrongToast(error, 'danger', options);

  showComingSoonToast = (): Toast => this.showToast('Coming Soon.');

  hideToast = (toast: Toast) => {
    toast.hide();
  };

  /** Hides the previously active toast. */
  setActiveToast = (toast: Toast | undefined) => {
    this.activeToast?.hide();
    this.activeToast = toast;
  };
}

export const ToastService = new ToastServiceImpl();
