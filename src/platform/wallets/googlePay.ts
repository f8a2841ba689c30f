import { recordCalls } from '../vendors/recordCalls';

export interface GooglePayRequest {
  emailRequired: boolean;
  cardPaymentMethod: {
    tokenizationSpecification: { type: string; gateway: string; gatewayMerchantId: string | undefined };
    billingAddressRequired: boolean;
    billingAddressParameters: { phoneNumberRequired: boolean; format: string };
    allowedCardNetworks: string[];
    allowedCardAuthMethods: string[];
  };
  transaction: { totalPrice: string; totalPriceStatus: string; currencyCode: string };
  merchantName: string;
}

export interface GooglePayResponse {
  /** The card, encrypted for the payment gateway. */
  token: string;
  email?: string;
  /** A `GooglePayCardInfo` as JSON. */
  cardInfo: string;
}

export interface GooglePayCardInfo {
  cardNetwork: string;
  cardDetails: string;
  billingAddress?: {
    name?: string;
    address1?: string;
    address2?: string;
    locality?: string;
    administrativeArea?: string;
    countryCode?: string;
    postalCode?: string;
    phoneNumber?: string;
  };
}

/** The Google Pay sheet. This build lacks its native module, so no phone can pay with it. */
export const googlePay = recordCalls('GooglePay', {
  setEnvironment(_environment: 'test' | 'production') {},
  isReadyToPay: async (
    _networks: string[],
    _authMethods: string[],
    _isStoredCardRequired: boolean,
    _isBillingAddressRequired: boolean,
  ): Promise<boolean> => false,
  /** Rejects with the code "PAYMENT_RESULT_CANCELED" when the shopper closes the sheet. */
  async requestPayment(_request: GooglePayRequest): Promise<GooglePayResponse> {
    throw new Error('Google Pay is not part of this build');
  },
});
