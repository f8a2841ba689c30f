import * as phone from '@/platform/device/phone';
import { ScreenshotModule } from '@/platform/system/ScreenshotModule';
import { ScreenshotService } from './ScreenshotService';

const calls: string[] = [];
jest.spyOn(ScreenshotModule, 'preventScreenshots').mockImplementation(async () => void calls.push('prevent'));
jest.spyOn(ScreenshotModule, 'allowScreenshots').mockImplementation(async () => void calls.push('allow'));

const walk = () => {
  calls.length = 0;
  const route = [undefined, 'GiftCardsBalanceCheck', 'CartCheckout', 'CheckoutGiftCardForm', 'Home', 'Info'];
  for (const [index, name] of route.entries()) {
    ScreenshotService.allowOrPreventScreenshots(name, route[index - 1]);
  }
  return calls;
};

it('refuses screenshots on Android from the first screen of payment to the first other one', () => {
  expect(walk()).toEqual([]);
  jest.replaceProperty(phone, 'phoneOS', 'android');
  expect(walk()).toEqual(['prevent', 'allow']);
});
