import { recordCalls } from '../vendors/recordCalls';
import type { GooglePayCardInfo, GooglePayRequest, googlePay as phoneWallet } from './googlePay';
import { payer, showStandInSheet } from './standInSheet.web';

export const googlePay: typeof phoneWallet = recordCalls('GooglePay', {
  setEnvironment() {},
  isReadyToPay: async () => true,
  async requestPayment({ emailRequired, merchantName, transaction }: GooglePayRequest) {
    const cancellation = Object.assign(new Error('Cancelled'), { code: 'PAYMENT_RESULT_CANCELED' });
    await showStandInSheet('Google Pay', `${merchantName}: $${transaction.totalPrice}`, cancellation);
    const cardInfo: GooglePayCardInfo = {
      cardNetwork: 'VISA',
      cardDetails: payer.lastDigits,
      billingAddress: {
        name: `${payer.firstName} ${payer.lastName}`,
        address1: payer.street,
        address2: '',
        locality: payer.city,
        administrativeArea: payer.state,
        countryCode: 'US',
        postalCode: payer.zipCode,
        phoneNumber: payer.phone,
      },
    };
    return {
      token: btoa('stand-in card'),
      email: emailRequired ? payer.email : undefined,
      cardInfo: JSON.stringify(cardInfo),
    };
  },
});
