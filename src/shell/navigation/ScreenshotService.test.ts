import * as phone from '@/platform/device/phone';
import { ScreenshotModule } from '@/platform/system/ScreenshotModule';
import { ScreenshotService } from './ScreenshotService';

const calls: string[] = [];
jest.spyOn(ScreenshotModule, 'preventScreenshots').mockImplementation(async () => void calls.push('prevent'));
jest.spyOn(ScreenshotModule, 'allowScreenshots').mockImplementation(async () => void calls.push('allow'));

const open = (names: string[]) => {
  calls.length = 0;
  for (const name of names) ScreenshotService.allowOrPreventScreenshots(name);
  return calls;
};

it('refuses screenshots on Android from the first screen of payment to the first other one', () => {
  const route = ['GiftCardsBalanceCheck', 'CartCheckout', 'CheckoutGiftCardForm', 'Home', 'Info'];
  expect(open(route)).toEqual([]);
  jest.replaceProperty(phone, 'phoneOS', 'android');
  expect(open(route)).toEqual(['prevent', 'allow']);
});
