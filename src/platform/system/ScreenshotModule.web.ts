/** A browser can't keep anybody from taking pictures. */
export const ScreenshotModule = {
  preventScreenshots: async (): Promise<void> => {},
  allowScreenshots: async (): Promise<void> => {},
};
