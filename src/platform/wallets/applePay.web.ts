import { recordCalls } from '../vendors/recordCalls';
import type { ApplePayRequest, applePay as phoneWallet } from './applePay';
import { payer, showStandInSheet } from './standInSheet.web';

export const applePay: typeof phoneWallet = recordCalls('ApplePay', {
  canMakePayments: async () => true,
  async show({ details, options }: ApplePayRequest) {
    const { label, amount } = details.total;
    await showStandInSheet(
      'Apple Pay',
      `${label}: $${Number(amount.value).toFixed(2)}`,
      new Error('AbortError'),
    );
    const { firstName, lastName, street, city, state, zipCode, phone, email, lastDigits } = payer;
    const transactionId = `stand-in-${details.id}`;
    return {
      billingContact: {
        name: { givenName: firstName, familyName: lastName },
        postalAddress: { street, city, state, postalCode: zipCode, ISOCountryCode: 'US' },
      },
      shippingContact: { phoneNumber: phone, emailAddress: options?.requestPayerEmail ? email : undefined },
      paymentData: {
        data: btoa('stand-in card'),
        signature: btoa('stand-in signature'),
        version: 'EC_v1',
        header: { transactionId, publicKeyHash: btoa('hash'), ephemeralPublicKey: btoa('key') },
      },
      paymentMethod: { displayName: `Visa ${lastDigits}`, network: 'Visa', type: 'credit' },
      transactionIdentifier: transactionId,
    };
  },
  async complete() {},
});
