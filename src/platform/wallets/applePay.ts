import { recordCalls } from '../vendors/recordCalls';

interface ApplePayLine {
  label: string;
  amount: { currency: string; value: string };
}

export interface ApplePayRequest {
  methodData: {
    supportedMethods: string[];
    data: {
      merchantIdentifier: string | undefined;
      supportedNetworks: string[];
      countryCode: string;
      currencyCode: string;
    };
  }[];
  details: { id: string; displayItems: ApplePayLine[]; total: ApplePayLine };
  /** What the sheet asks of the shopper. */
  options?: { requestBilling: boolean; requestPayerPhone: boolean; requestPayerEmail?: boolean };
}

export interface ApplePayResponse {
  billingContact?: {
    name?: { givenName?: string; familyName?: string };
    postalAddress?: {
      /** May have several lines. */
      street?: string;
      city?: string;
      state?: string;
      postalCode?: string;
      ISOCountryCode?: string;
    };
  };
  /** Holds the payer's e-mail and phone, although nothing is shipped to it. */
  shippingContact?: { emailAddress?: string; phoneNumber?: string };
  paymentData: {
    data: string;
    signature: string;
    version: string;
    header: { transactionId: string; publicKeyHash: string; ephemeralPublicKey: string };
  };
  paymentMethod: { displayName: string; network: string; type: string };
  transactionIdentifier: string;
}

/** The Apple Pay sheet. This build lacks its native module, so no phone can pay with it. */
export const applePay = recordCalls('ApplePay', {
  canMakePayments: async (_request: ApplePayRequest): Promise<boolean> => false,
  /** Rejects with the message "AbortError" when the shopper dismisses the sheet. */
  async show(_request: ApplePayRequest): Promise<ApplePayResponse> {
    throw new Error('Apple Pay is not part of this build');
  },
  /** The sheet stays open after `show` has resolved, until it gets the outcome. */
  async complete(_result: 'success' | 'fail'): Promise<void> {},
});
