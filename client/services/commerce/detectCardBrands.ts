interface CardBrand {
  type: 'visa' | 'mastercard' | 'american-express' | 'discover' | 'diners-club' | 'jcb';
  niceType: string;
  /** The prefixes of the brand's numbers: a single one, or the first and last of a range. */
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

/** Returns the brands that a full or partial card number can belong to, the likeliest first. */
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
