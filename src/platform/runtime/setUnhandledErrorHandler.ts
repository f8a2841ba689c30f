type Handler = (error: unknown, isFatal: boolean) => void;

/** Replaces the phone's default handler, which would terminate the app. */
export const setUnhandledErrorHandler = (onError: Handler): void =>
  ErrorUtils.setGlobalHandler((error, isFatal = false) => onError(error, isFatal));
