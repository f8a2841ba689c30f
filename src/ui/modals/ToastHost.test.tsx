import { render } from '@test/render';
import { act, screen } from '@testing-library/react-native';
import { ToastService } from '@/core/toasts/ToastService';
import { AccessibilityService } from '../base/AccessibilityService';
import { FullScreenModal } from './FullScreenModal';

it('renders and says a toast once, in the newest modal as long as there is one', () => {
  jest.useFakeTimers();
  const announce = jest.spyOn(AccessibilityService, 'announce').mockReturnValue();
  const { rerender } = render(<FullScreenModal isVisible />);
  act(() => {
    ToastService.showToast('Card updated.');
  });
  expect(screen.getByRole('alert')).toHaveTextContent('Card updated.');

  rerender(<FullScreenModal isVisible={false} />);
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByRole('alert')).toHaveTextContent('Card updated.');

  act(() => jest.advanceTimersByTime(5000));
  expect(screen.queryByRole('alert')).toBeNull();
  expect(announce.mock.calls).toEqual([['Card updated.']]);
});
