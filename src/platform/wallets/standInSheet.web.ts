import { showAlert } from '../system/alert';

/** The owner of the preview's wallets. */
export const payer = {
  firstName: 'Dana',
  lastName: 'Whitfield',
  street: '48 Alder Court',
  city: 'Columbus',
  state: 'OH',
  zipCode: '43215',
  phone: '+1 614-555-0148',
  email: 'dana.whitfield@example.com',
  lastDigits: '4242',
};

/** Simulates a wallet's sheet in the preview. Resolves on "Pay"; rejects with `cancellation` on "Cancel". */
export const showStandInSheet = (wallet: string, total: string, cancellation: Error) =>
  new Promise<void>((resolve, reject) => {
    const card = `Visa ${payer.lastDigits}, ${payer.firstName} ${payer.lastName}`;
    const message = ['No real payment is made.', '', card, total].join('\n');
    showAlert(`${wallet} (stand-in)`, message, [
      { text: 'Cancel', style: 'cancel', onPress: () => reject(cancellation) },
      { text: 'Fail', style: 'destructive', onPress: () => reject(new Error(`${wallet} failed`)) },
      { text: 'Pay', onPress: resolve },
    ]);
  });
