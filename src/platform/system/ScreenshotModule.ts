import { phoneOS } from '../device/phone';

/** Keeps the phone from taking pictures of the app's window. On Android only. */
export const ScreenshotModule = {
  async preventScreenshots(): Promise<void> {
    if (phoneOS === 'android') await (await import('expo-screen-capture')).preventScreenCaptureAsync();
  },
  async allowScreenshots(): Promise<void> {
    if (phoneOS === 'android') await (await import('expo-screen-capture')).allowScreenCaptureAsync();
  },
};
