/*
 * Checks where `openUrl` sends a URL on Android, where the app itself claims the shop's website.
 * Pages of that website have to go to a browser chosen by its package name, and other URLs go to
 * the system through Linking. The platform and the browser module are mocked, and Jest hoists
 * those mocks above the imports, so LinkingService already loads as on Android.
 */
import { getCustomTabsSupportingBrowsersAsync, openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';
import { LinkingService } from './LinkingService';

jest.mock('@/platform/device/phone', () => ({ phoneOS: 'android' }));
jest.mock('expo-web-browser', () => ({
  getCustomTabsSupportingBrowsersAsync: jest.fn(),
  openBrowserAsync: jest.fn(),
}));

const page = 'https://www.orv-shop.example/web/Careers';
/**
 * Sets the browsers that the phone reports, with or without a default.
 */
const install = (browserPackages: string[], defaultBrowserPackage?: string) =>
  jest
    .mocked(getCustomTabsSupportingBrowsersAsync)
    .mockResolvedValue({ browserPackages, defaultBrowserPackage, servicePackages: [] });

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
  jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
});

// Without a default, the first browser in the list is taken.
it.each([
  ['second', 'second'],
  [undefined, 'first'],
])('opens the website in a named browser, with the default %s', async (chosen, browserPackage) => {
  install(['first', 'second'], chosen);
  await LinkingService.openUrl(page);
  expect(openBrowserAsync).toHaveBeenCalledWith(page, { browserPackage });
  expect(Linking.openURL).not.toHaveBeenCalled();
});

it('fails without a browser rather than lead back into the app', async () => {
  install([]);
  await expect(LinkingService.openUrl(page)).rejects.toThrow('No browser is installed');
  expect(openBrowserAsync).not.toHaveBeenCalled();
});

// Another host and a scheme other than http or https both count as unclaimed.
it.each(['https://parts.example/', 'tel:+18005556782'])('leaves %s to the system', async (url) => {
  await LinkingService.openUrl(url);
  expect(Linking.openURL).toHaveBeenCalledWith(url);
});
