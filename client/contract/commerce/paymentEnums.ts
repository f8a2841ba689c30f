/**
 * The non-card payment methods, as payment instructions name them. A card's instruction has the card's brand.
 */
export enum PaymentMethod {
  PayPal = 'PAYPAL',
  GiftCard = 'Gift Card',
  ApplePay = 'ApplePay',
  GooglePay = 'GooglePay',
}

/** Card brands as shown; the card gateway has codes of its own. */
export enum CardType {
  discover = 'Discover',
  'master-card' = 'Master Card',
  visa = 'VISA',
  'american-express' = 'AMEX',
  'diners-club' = 'Diners Club',
  jcb = 'JCB',
}
