import { Linking } from 'react-native';

/** Links between the app and the rest of the phone. */
export const linking = {
  /** The link that launched the app, if one did. */
  getInitialUrl: (): Promise<string | null> => Linking.getInitialURL(),
  /** Listens for links opened while the app is running. Returns a function that removes the listener. */
  addUrlListener(onUrl: (url: string) => void): () => void {
    const subscription = Linking.addEventListener('url', ({ url }) => onUrl(url));
    return () => subscription.remove();
  },
  canOpen: (url: string): Promise<boolean> => Linking.canOpenURL(url),
  /** Opens a link with the browser or the app that it belongs to. */
  open: (url: string): Promise<unknown> => Linking.openURL(url),
  /** Android only: opens a web address in a browser, even if an app has claimed the address. */
  async openInBrowser(url: string): Promise<unknown> {
    const { getCustomTabsSupportingBrowsersAsync, openBrowserAsync } = await import('expo-web-browser');
    const browsers = await getCustomTabsSupportingBrowsersAsync();
    // Unless a browser is named, Android still sends the address to the app that claims it.
    const browserPackage =
      browsers.defaultBrowserPackage ?? browsers.preferredBrowserPackage ?? browsers.browserPackages[0];
    if (!browserPackage) throw new Error('No browser is installed');
    return openBrowserAsync(url, { browserPackage });
  },
  /** Opens the app's own page in the phone's settings. */
  openSettings: (): Promise<void> => Linking.openSettings(),
};
