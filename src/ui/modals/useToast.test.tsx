import { render } from '@test/render';
import { screen } from '@testing-library/react-native';
import { ToastService } from '@/core/toasts/ToastService';
import { useToast } from './useToast';

function Screen({ message, onHide }: { message?: string; onHide: () => void }) {
  useToast(message, onHide);
  return null;
}

it('shows a message on mount and whenever it is set again, but not for a mere render', () => {
  jest.useFakeTimers();
  const show = jest.spyOn(ToastService, 'showInformativeToast');
  const onHide = jest.fn();
  const { rerender } = render(<Screen message="No addresses" onHide={onHide} />);
  expect(screen.getByRole('alert')).toHaveTextContent('No addresses');
  for (const message of ['No addresses', undefined, 'Try later']) {
    rerender(<Screen message={message} onHide={onHide} />);
  }
  expect(show.mock.calls).toEqual([
    ['No addresses', { onHide }],
    ['Try later', { onHide }],
  ]);
});
