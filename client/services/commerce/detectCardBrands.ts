interface CardBrand {
  type: 'visa' | 'mastercard' | 'american-express' | 'discover' | 'diners-club' | 'jcb';
  niceType: string;
  /** What the brand's numbers begin with: the first and, for a range, the last. */
  prefixes: [first: string, last?: string][];
}

const brands: CardBrand[] = [
  { type: 'visa', niceType: 'Visa', prefixes: [['4']] },
  {
    type: 'mastercard',
    niceType: 'Mastercard',
    prefixes: [
      ['51', '55'],
      ['2221', '2720'],
    ],
  },
  { type: 'american-express', niceType: 'American Express', prefixes: [['34'], ['37']] },
  { type: 'discover', niceType: 'Discover', prefixes: [['6011'], ['644', '649'], ['65']] },
  { type: 'diners-club', niceType: 'Diners Club', prefixes: [['300', '305'], ['36'], ['38', '39']] },
  { type: 'jcb', niceType: 'JCB', prefixes: [['3528', '3589'], ['2131'], ['1800']] },
];

/** The brands that a card number, or the beginning of one, can belong to; the likeliest first. */
export function detectCardBrands(cardNumber: string): Pick<CardBrand, 'type' | 'niceType'>[] {
  if (!cardNumber) return [];
  return brands.filter(({ prefixes }) =>
    prefixes.some(([first, last = first]) => {
      const beginning = cardNumber.slice(0, first.length);
      const { length } = beginning;
      return first.slice(0, length) <= beginning && beginning <= last.slice(0, length);
    }),
  );
}
