import { render } from '@test/render';
import { fireEvent, screen } from '@testing-library/react-native';
import { LinkingService } from '@/core/actions/LinkingService';
import { PaymentDeletionReason } from '../common/checkoutTypes';
import { PaymentErrorType } from '../common/paymentHelpers';
import { DeletePaymentModal } from './DeletePaymentModal';
import { PaymentError } from './PaymentError';

test.each([
  [PaymentDeletionReason.GoingBack, 'Go Back', 'proceed'],
  [PaymentDeletionReason.UpdatingPrerequisites, 'Proceed', 'proceed'],
  [PaymentDeletionReason.UpdatingPrerequisites, 'Close', 'cancel'],
  [PaymentDeletionReason.GoingBack, 'Close Warning', 'cancel'],
])('for reason %s, "%s" closes the deletion prompt and then calls %s', async (reason, name, outcome) => {
  const calls: string[] = [];
  render(
    <DeletePaymentModal
      isVisible
      paymentDeletionReason={reason}
      onClose={() => calls.push('close')}
      onProceed={() => calls.push('proceed')}
      onCancel={() => calls.push('cancel')}
    />,
  );
  fireEvent.press(await screen.findByRole('button', { name }));
  expect(calls).toEqual(['close', outcome]);
});

test('a payment error has a general title unless its kind has one, and offers to call', () => {
  const openUrl = jest.spyOn(LinkingService, 'openUrl').mockResolvedValue(undefined);
  render(<PaymentError paymentErrorType={PaymentErrorType.GenericPayPalError} />);
  expect(screen.getByText('Sorry, an unexpected error occurred')).toBeOnTheScreen();
  fireEvent.press(screen.getByText(/or call 1-800-555-ORVA \(6782\) for help\.$/));
  expect(openUrl).toHaveBeenCalledWith(expect.stringMatching(/^tel.*8005556782$/));

  screen.rerender(
    <PaymentError paymentErrorType={PaymentErrorType.RestrictedSaleError} withButton={false} />,
  );
  expect(screen.getByText("Restricted Item Can't be Purchased")).toBeOnTheScreen();
  expect(screen.queryByRole('button')).toBeNull();
});
