import { phoneOS } from '../device/phone';

/** Blocks screenshots of the app's window. Android only. */
export const ScreenshotModule = {
  async preventScreenshots(): Promise<void> {
    if (phoneOS === 'android') await (await import('expo-screen-capture')).preventScreenCaptureAsync();
  },
  async allowScreenshots(): Promise<void> {
    if (phoneOS === 'android') await (await import('expo-screen-capture')).allowScreenCaptureAsync();
  },
};
