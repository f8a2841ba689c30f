import {
  AMEX,
  AMEXDisabled,
  CreditCard,
  CreditCardDisabled,
  DinersClub,
  DinersClubDisabled,
  Discover,
  DiscoverDisabled,
  JCB,
  JCBDisabled,
  Mastercard,
  MastercardDisabled,
  Visa,
  VisaDisabled,
} from '@/ui/icons/cardIcons';
import type { IconImage } from '@/ui/icons/drawIcon';

// A brand has two spellings: the API's for a stored card, and the card form's for a typed one.
const brands = [
  { codes: ['VISA'], icon: Visa, disabledIcon: VisaDisabled },
  { codes: ['AMEX', 'AMERICAN-EXPRESS'], icon: AMEX, disabledIcon: AMEXDisabled },
  { codes: ['Master Card', 'MASTERCARD'], icon: Mastercard, disabledIcon: MastercardDisabled },
  { codes: ['Discover', 'DISCOVER'], icon: Discover, disabledIcon: DiscoverDisabled },
  { codes: ['JCB'], icon: JCB, disabledIcon: JCBDisabled },
  { codes: ['Diners Club', 'DINERS-CLUB'], icon: DinersClub, disabledIcon: DinersClubDisabled },
];

const otherBrand = { icon: CreditCard, disabledIcon: CreditCardDisabled };

/** The icon of a card's brand, or a generic card. All are 34 wide by 24 high. */
export function getCreditCardIcon(cardType: string, disabled = false): IconImage {
  const { icon, disabledIcon } = brands.find(({ codes }) => codes.includes(cardType)) ?? otherBrand;
  return disabled ? disabledIcon : icon;
}
