import { expectLogged } from '@test/log';
import { AccessibilityInfo, type HostInstance } from 'react-native';
import { AccessibilityService } from './AccessibilityService';

const element = { current: {} as HostInstance };

it('follows the screen reader and moves its focus only while it is on', async () => {
  const focus = jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent').mockReturnValue();
  const remove = jest.fn();
  const listen = jest.spyOn(AccessibilityInfo, 'addEventListener').mockReturnValue({ remove } as never);
  jest.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockRejectedValue(new Error('asleep'));

  await AccessibilityService.init();
  await AccessibilityService.init();
  expectLogged('error', 'Could not initialize accessibility service ', { error: new Error('asleep') });
  expect(listen).toHaveBeenCalledTimes(1);
  AccessibilityService.focusScreenReader(element);
  expect(focus).not.toHaveBeenCalled();

  const [, changed] = listen.mock.calls[0] as unknown as [string, (isOn: boolean) => void];
  changed(true);
  expect(AccessibilityService.getIsScreenReaderEnabled()).toBe(true);
  AccessibilityService.focusScreenReader({ current: null });
  AccessibilityService.focusScreenReader(element);
  expect(focus.mock.calls).toEqual([[element.current, 'focus']]);

  AccessibilityService.releaseResources();
  expect(remove).toHaveBeenCalled();
});
