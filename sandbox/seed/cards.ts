/** A stored card. Its number is a standard test number. */
export interface SeededCard {
  cardNumber: string;
  /** The gateway's code of the brand. */
  cardType: string;
  nickName: string;
  expiresInYears: number;
}

/** The first one is the default. */
export const storedCards: readonly SeededCard[] = [
  { cardNumber: '4111111111111111', cardType: '001', nickName: 'Everyday card', expiresInYears: 3 },
  { cardNumber: '378282246310005', cardType: '003', nickName: 'Shop card', expiresInYears: 2 },
  { cardNumber: '5555555555554444', cardType: '002', nickName: '', expiresInYears: -1 },
];
