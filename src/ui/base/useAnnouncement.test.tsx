import { render } from '@test/render';
import { act, screen } from '@testing-library/react-native';
import { AccessibilityService } from './AccessibilityService';
import { useAnnouncement } from './useAnnouncement';

function Message({ text }: { text?: string }) {
  useAnnouncement(text);
  return null;
}

it('reads a message out once, and only on the screen in front', () => {
  const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
  const { navigation } = render(<Message text="One" />);
  expect(announce.mock.calls).toEqual([['One']]);

  act(() => navigation.navigate('StoreLocator', {}));
  screen.rerender(<Message text="Two" />);
  expect(announce).toHaveBeenCalledTimes(1);
  act(() => navigation.goBack());
  expect(announce.mock.calls).toEqual([['One'], ['Two']]);

  act(() => navigation.navigate('StoreLocator', {}));
  act(() => navigation.goBack());
  expect(announce).toHaveBeenCalledTimes(2);
  screen.rerender(<Message />);
  screen.rerender(<Message text="Two" />);
  expect(announce).toHaveBeenCalledTimes(3);
});
