type Handler = (error: unknown, isFatal: boolean) => void;

/** Takes the place of the phone's own handler, which would end the app. */
export const setUnhandledErrorHandler = (onError: Handler): void =>
  ErrorUtils.setGlobalHandler((error, isFatal = false) => onError(error, isFatal));
