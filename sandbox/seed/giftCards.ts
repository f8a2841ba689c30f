interface GiftCard {
  /** 16 digits. */
  cardNumber: string;
  pin: string;
  /** In cents. */
  balance: number;
}

/** The valid gift cards. Any other number, or a wrong PIN, is rejected. */
export const giftCards: readonly GiftCard[] = [
  { cardNumber: '6006490000000050', pin: '1234567', balance: 50_00 },
  // Covers most orders.
  { cardNumber: '6006490000001000', pin: '12345678', balance: 1000_00 },
  { cardNumber: '6006490000000000', pin: '7654321', balance: 0 },
];
