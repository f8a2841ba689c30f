import type { setUnhandledErrorHandler as setForPhone } from './setUnhandledErrorHandler';

export const setUnhandledErrorHandler: typeof setForPhone = (onError) => {
  addEventListener('error', ({ error }) => onError(error, false));
  addEventListener('unhandledrejection', ({ reason }) => onError(reason, false));
};
