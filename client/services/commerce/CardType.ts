import { detectCardBrands } from './detectCardBrands';

/** The gateway's brand codes. Other brands have none. */
const cybersourceTypeIds = {
  visa: '001',
  mastercard: '002',
  'american-express': '003',
  discover: '004',
  'diners-club': '005',
  jcb: '007',
};

/** The brand of a card, derived from its number. */
export class CardType {
  readonly cardType: keyof typeof cybersourceTypeIds | undefined;
  readonly humanCardType: string | undefined;
  readonly cybersourceTypeId: string | undefined;
  /** Whether the card gateway takes cards of this brand. */
  readonly isSupportedType: boolean;

  constructor(cardNumber: string) {
    const [candidate] = detectCardBrands(cardNumber);
    this.cardType = candidate?.type;
    this.humanCardType = candidate?.niceType;
    this.cybersourceTypeId = candidate && cybersourceTypeIds[candidate.type];
    this.isSupportedType = this.cybersourceTypeId !== undefined;
  }
}
