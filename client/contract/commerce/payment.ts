import { z } from 'zod';
import { AddressSchema } from '../customer/address';
import { schemas } from '../registry/schemas';
import { CardType, PaymentMethod } from './paymentEnums';

const payPalTokenExample = 'EC-0123456789ABCDEFG';
const cardGatewayKeyIdExample = 'abcdefghijklmnopqrstuvwxyz012345';

export const PaymentMethodSchema = z.enum(PaymentMethod);
export const CartTypeSchema = z.enum(CardType);

// Apple Pay's payment data, as the device returns it

export const ApplePayPaymentDataSchema = schemas.register(
  'ApplePayPaymentData',
  z.object({
    version: z.string().meta({ example: 'EC_v1' }),
    applePayData: z.string().meta({ description: 'The encrypted payment data; base64' }),
    signature: z.string().meta({ description: 'base64' }),
    header: z.object({
      publicKeyHash: z.string(),
      ephemeralPublicKey: z.string(),
      transactionId: z.string(),
    }),
  }),
);

export const ApplePayPaymentMethodSchema = schemas.register(
  'ApplePayPaymentMethod',
  z.object({
    network: z.string(),
    type: z.string(),
    displayName: z.string(),
    paymentPass: z.string().optional(),
  }),
);

// Inputs of the checkout operations; each is converted to payment details before it is sent.

/** A card as the customer typed it. */
export const PaymentSchema = z.object({
  account: z.string().meta({ description: 'The card number' }),
  ccCVC: z.string().meta({ description: 'The security code' }),
  expireDate: z.string().meta({ description: 'Month and two-digit year', example: '12/22' }),
  ccBrand: z.string(),
});

export const AddWalletCardPaymentParamsSchema = z.object({
  amount: z.number(),
  walletCardId: z.string(),
  ccCVC: z.string(),
});

export const AddCreditCardPaymentParamsSchema = z.object({
  addressId: z.string(),
  payment: PaymentSchema,
  amount: z.number(),
  saveCard: z.boolean().optional(),
  nickName: z.string().optional(),
});

export const AddPayPalPaymentParamsSchema = z.object({
  token: z.string(),
  payPalEmail: z.string(),
  addressId: z.string().optional(),
  amount: z.number(),
  payerId: z.string(),
  transactionId: z.string(),
});

export const AddApplePayPaymentParamsSchema = z.object({
  addressId: z.string(),
  amount: z.number(),
  paymentData: ApplePayPaymentDataSchema,
  paymentMethod: ApplePayPaymentMethodSchema,
  transactionIdentifier: z.string(),
});

export const AddGooglePayPaymentParamsSchema = z.object({
  token: z.string(),
  addressId: z.string(),
  amount: z.number(),
  cardNetwork: z.string(),
  cardDetails: z.string(),
});

export const AddGiftCardPaymentParamsSchema = z.object({
  addressId: z.string(),
  giftCardNumber: z.string(),
  giftCardPin: z.string(),
});

export const CheckoutParamsSchema = z.object({ address: AddressSchema });

// Payment instructions: what the cart holds

export const PaymentInstructionSchema = schemas.register(
  'PaymentInstruction',
  z.object({
    id: z.string().meta({ example: '1234' }),
    paymentMethod: z
      .union([PaymentMethodSchema, z.string()])
      .optional()
      .meta({ description: 'For a card its brand', example: 'VISA' }),
    currency: z.string().meta({ example: 'USD' }),
    amount: z.number().meta({ example: 12.34 }),
    account: z
      .string()
      .optional()
      .meta({ description: 'The masked account or card number', example: 'XXXXXXXXXXXX1234' }),
    remainingBalance: z
      .number()
      .optional()
      .meta({ description: 'What is left on the paying card', example: 3.45 }),
    billingAddressId: z.string().optional().meta({ example: '123456' }),
  }),
);

export const PaymentInstructionsSchema = schemas.register(
  'PaymentInstructions',
  z.object({
    orderId: z.string().meta({ example: '97599932' }),
    paymentInstructions: z.array(PaymentInstructionSchema),
  }),
);

export const NewPaymentInstructionSchema = schemas.register(
  'NewPaymentInstruction',
  z.object({
    orderId: z.string().meta({ example: '97599932' }),
    saveSuccess: z
      .boolean()
      .optional()
      .meta({ description: 'Whether the card was stored in the wallet, when the request asked for it' }),
    paymentInstruction: PaymentInstructionSchema,
  }),
);

const UpdatePaymentInstructionDataSchema = schemas.register(
  'UpdatePaymentInstructionData',
  z.object({
    paymentInstructionId: z.string().meta({ example: '98159741' }),
    billingAddressId: z.string(),
    giftCardPin: z.string().optional(),
  }),
);

export const UpdatePaymentInstructionRequestSchema = schemas.register(
  'UpdatePaymentInstruction',
  z.object({
    orderId: z.string().meta({ example: '97580738' }),
    paymentInstruction: z.array(UpdatePaymentInstructionDataSchema),
  }),
);

// The card gateway

export const CybersourceKeyRequestSchema = schemas.register(
  'CybersourceKeyRequest',
  z.object({
    cardNumberEncryption: z.enum(['None', 'RsaOaep']).optional().meta({
      description:
        'How the card number will be encrypted; "None" when absent. With "RsaOaep" the response includes the encryption key as `jwk`.',
      example: 'None',
    }),
    origin: z.string().optional().meta({
      description:
        "The origin of the web page that will use the gateway's Flex API. Other origins can neither embed its card number frame nor tokenize the card. Not needed outside a web page.",
    }),
  }),
);

export const CybersourcePublicKeySchema = schemas.register(
  'CybersourcePublicKey',
  z.object({
    keyId: z.string().meta({ example: cardGatewayKeyIdExample }),
    jwk: z
      .record(z.string(), z.unknown())
      .optional()
      .meta({ description: 'A jwk key to be used for the card encryption' }),
  }),
);

export const NonVerifiableTokenizedCreditCardSchema = schemas.register(
  'NonVerifiableTokenizedCreditCard',
  z.object({
    keyId: z
      .string()
      .meta({ description: 'The key the card was tokenized with', example: cardGatewayKeyIdExample }),
    token: z.string().meta({ example: '0123456789ABCDEF0123456789ABCDEF' }),
    maskedPan: z.string().meta({ example: '411111XXXXXX1111' }),
    cardType: z.string().meta({ description: "The gateway's code of the card brand", example: '001' }),
    timestamp: z
      .number()
      .meta({ description: 'When the card was tokenized; milliseconds', example: 1571917075332 }),
  }),
);

export const VerifiableTokenizedCreditCardSchema = schemas.register(
  'VerifiableTokenizedCreditCard',
  NonVerifiableTokenizedCreditCardSchema.extend({
    signedFields: z.string().meta({
      description: 'The names of the fields that the gateway signed',
      example: 'token,cardType,maskedPan,timestamp',
    }),
    signature: z.string().meta({ description: "The gateway's signature over them; base64" }),
  }),
);

// Payment details: the request that adds a payment to the cart

const billingAddressId = z.string().meta({ example: '123456' });
const amount = z.number().meta({ example: 13.99 });

export const WalletCardPaymentDetailsSchema = schemas.register(
  'WalletCardPaymentDetails',
  z.object({
    paymentType: z.literal('Wallet Card'),
    amount,
    cardId: z.string().meta({ description: 'The id of the stored card', example: '1553' }),
    cvcNumber: z.string(),
  }),
);

export const CreditCardPaymentDetailsSchema = schemas.register(
  'CreditCardPaymentDetails',
  z.object({
    paymentType: z.literal('Credit Card'),
    billingAddressId,
    amount,
    // The signed schema goes first: the other one would match too, and drop the signature.
    creditCardToken: z.union([VerifiableTokenizedCreditCardSchema, NonVerifiableTokenizedCreditCardSchema]),
    cvcNumber: z.string(),
    expirationMonth: z.string().meta({ example: '12' }),
    expirationYear: z.string().meta({ example: '2022' }),
    saveCard: z.boolean().optional().meta({ description: 'Whether to store the card in the wallet' }),
    nickName: z.string().optional().meta({ description: 'The nickname of the stored card' }),
  }),
);

export const PayPalPaymentDetailsSchema = schemas.register(
  'PayPalPaymentDetails',
  z.object({
    paymentType: z.literal('PayPal'),
    billingAddressId: billingAddressId.optional(),
    amount,
    token: z.string().meta({ description: 'The PayPal checkout token', example: payPalTokenExample }),
    payPalEmail: z.string(),
    transactionId: z.string(),
    payerId: z.string(),
  }),
);

export const GiftCardPaymentDetailsSchema = schemas.register(
  'GiftCardPaymentDetails',
  z.object({
    paymentType: z.literal('Gift Card'),
    billingAddressId,
    giftCardNumber: z.string().meta({ example: '1234567890123456' }),
    giftCardPin: z.string().meta({ example: '12345678' }),
  }),
);

export const ApplePayPaymentDetailsSchema = schemas.register(
  'ApplePayPaymentDetails',
  z.object({
    paymentType: z.literal('ApplePay'),
    billingAddressId,
    amount,
    paymentData: ApplePayPaymentDataSchema,
    paymentMethod: ApplePayPaymentMethodSchema,
    transactionIdentifier: z.string(),
  }),
);

export const GooglePayPaymentDetailsSchema = schemas.register(
  'GooglePayPaymentDetails',
  z.object({
    paymentType: z.literal('GooglePay'),
    billingAddressId,
    amount,
    token: z.string().meta({ description: 'The Google Pay token generated for Cybersource' }),
    cardNetwork: z.string().meta({ example: 'VISA' }),
    cardDetails: z
      .string()
      .meta({ description: 'The card details from Google Pay, such as its last digits', example: '1234' }),
  }),
);

export const PaymentDetailsSchema = z.discriminatedUnion('paymentType', [
  WalletCardPaymentDetailsSchema,
  CreditCardPaymentDetailsSchema,
  PayPalPaymentDetailsSchema,
  GiftCardPaymentDetailsSchema,
  ApplePayPaymentDetailsSchema,
  GooglePayPaymentDetailsSchema,
]);

export const AddPaymentInstructionSchema = schemas.register(
  'AddPaymentInstruction',
  z.object({ paymentDetails: PaymentDetailsSchema }),
);

// The PayPal flow. The names of its fields differ from step to step: `PayerID` and `payerId`, `paypalEmail`, `redirecturl`.

const overridePayPalAddress = z.boolean().meta({
  description:
    'Whether the order specified shipping address should take precedence over the PayPal shipping address',
  example: true,
});
const PayerID = z.string().meta({ description: 'The id of the payer as provided by PayPal' });
const trackingToken = z.string().meta({
  description: 'The tracking token generated on the first step in the PayPal flow',
  example: payPalTokenExample,
});

export const PayPalGetTokenRequestSchema = schemas.register(
  'PayPalGetTokenRequest',
  z.object({ overridePayPalAddress }),
);

export const PayPalGetTokenResponseSchema = schemas.register(
  'PayPalGetTokenResponse',
  z.object({
    token: z.string().meta({
      description: 'Used to track the user throughout the PayPal flow',
      example: payPalTokenExample,
    }),
  }),
);

export const PayPalReturnRequestSchema = schemas.register(
  'PayPalReturnRequest',
  z.object({
    PayerID,
    token: trackingToken,
    PayPalURL: z
      .string()
      .meta({ description: 'A URL provided by PayPal once the user authorizes the order' }),
    overridePayPalAddress,
  }),
);

export const PayPalReturnResponseSchema = schemas.register(
  'PayPalReturnResponse',
  z.object({
    policyIdPaypal: z.string().meta({ example: '10164' }),
    callerCommand: z.string().meta({ description: 'The server command that handled the return' }),
    updateShipmodeIfRequired: z.string().meta({ example: 'true' }),
    orderId: z.string(),
    payerId: z.string(),
    redirecturl: z.string().meta({ description: 'The next server step', example: 'AddressUpdate' }),
    checkoutType: z.string().meta({ example: 'PAYPAL' }),
    paypalEmail: z.string(),
    token: z.string(),
    addressId: z.string().optional(),
  }),
);

export const PayPalExpressCheckoutRequestSchema = schemas.register(
  'PayPalExpressCheckoutRequest',
  z.object({
    PayerID,
    orderId: z.string().meta({ description: 'The id of the order being serviced' }),
    token: trackingToken,
  }),
);

export const PayPalExpressCheckoutResponseSchema = schemas.register(
  'PayPalExpressCheckoutResponse',
  z.object({
    transactionId: z.string().meta({ description: 'The current transaction id of the PayPal flow' }),
  }),
);

export type ApplePayPaymentData = z.infer<typeof ApplePayPaymentDataSchema>;
export type ApplePayPaymentMethod = z.infer<typeof ApplePayPaymentMethodSchema>;
export type Payment = z.infer<typeof PaymentSchema>;
export type AddWalletCardPaymentParams = z.infer<typeof AddWalletCardPaymentParamsSchema>;
export type AddCreditCardPaymentParams = z.infer<typeof AddCreditCardPaymentParamsSchema>;
export type AddPayPalPaymentParams = z.infer<typeof AddPayPalPaymentParamsSchema>;
export type AddApplePayPaymentParams = z.infer<typeof AddApplePayPaymentParamsSchema>;
export type AddGooglePayPaymentParams = z.infer<typeof AddGooglePayPaymentParamsSchema>;
export type AddGiftCardPaymentParams = z.infer<typeof AddGiftCardPaymentParamsSchema>;
export type CheckoutParams = z.infer<typeof CheckoutParamsSchema>;
export type PaymentInstruction = z.infer<typeof PaymentInstructionSchema>;
export type PaymentInstructions = z.infer<typeof PaymentInstructionsSchema>;
export type NewPaymentInstruction = z.infer<typeof NewPaymentInstructionSchema>;
export type UpdatePaymentInstructionRequest = z.infer<typeof UpdatePaymentInstructionRequestSchema>;
export type CybersourceKeyRequest = z.infer<typeof CybersourceKeyRequestSchema>;
export type CybersourcePublicKey = z.infer<typeof CybersourcePublicKeySchema>;
export type NonVerifiableTokenizedCreditCard = z.infer<typeof NonVerifiableTokenizedCreditCardSchema>;
export type VerifiableTokenizedCreditCard = z.infer<typeof VerifiableTokenizedCreditCardSchema>;
export type WalletCardPaymentDetails = z.infer<typeof WalletCardPaymentDetailsSchema>;
export type CreditCardPaymentDetails = z.infer<typeof CreditCardPaymentDetailsSchema>;
export type PayPalPaymentDetails = z.infer<typeof PayPalPaymentDetailsSchema>;
export type GiftCardPaymentDetails = z.infer<typeof GiftCardPaymentDetailsSchema>;
export type ApplePayPaymentDetails = z.infer<typeof ApplePayPaymentDetailsSchema>;
export type GooglePayPaymentDetails = z.infer<typeof GooglePayPaymentDetailsSchema>;
export type PaymentDetails = z.infer<typeof PaymentDetailsSchema>;
export type AddPaymentInstruction = z.infer<typeof AddPaymentInstructionSchema>;
export type PayPalGetTokenRequest = z.infer<typeof PayPalGetTokenRequestSchema>;
export type PayPalGetTokenResponse = z.infer<typeof PayPalGetTokenResponseSchema>;
export type PayPalReturnRequest = z.infer<typeof PayPalReturnRequestSchema>;
export type PayPalReturnResponse = z.infer<typeof PayPalReturnResponseSchema>;
export type PayPalExpressCheckoutRequest = z.infer<typeof PayPalExpressCheckoutRequestSchema>;
export type PayPalExpressCheckoutResponse = z.infer<typeof PayPalExpressCheckoutResponseSchema>;
