/** A browser can't block screenshots. */
export const ScreenshotModule = {
  preventScreenshots: async (): Promise<void> => {},
  allowScreenshots: async (): Promise<void> => {},
};
