type Handler = (message: string, error: unknown) => void;

let handler: Handler | undefined;

/** Reports failures that this layer recovers from. It can't import the logger, so the app sets a handler at start-up. */
export const platformWarnings = {
  setHandler(onWarning: Handler): void {
    handler = onWarning;
  },
  report(message: string, error: unknown): void {
    handler?.(message, error);
  },
};
