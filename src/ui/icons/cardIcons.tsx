/*
 * Draws payment card pictures in pairs, one in colour and one greyed out. `brandCard` puts a sign
 * made by `letters` on a filled plate and returns both versions, which the exports destructure.
 * `anyCard` is the outlined picture without a brand, and its two versions are made by hand from
 * the same function. Apart from the scan icon, the pictures share `box`.
 */
import Camera from 'lucide-react-native/icons/camera';
import type { ReactNode } from 'react';
import { Circle, Path, Rect } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

export const ScanCardIcon = line(Camera, palette.orvaneVoid);

/**
 * A card's proportions, 17 to 12. Callers should pass a width and height in that ratio, or the
 * picture is centred with gaps.
 */
const box = '0 0 34 24';

/** A card in the brand's colour with a plain white sign of our own, and the same in grey. */
function brandCard(sign: ReactNode, color: string) {
  // The `color` prop of the finished icon reaches the plate alone. The sign is a ready element
  // with its own white stroke, shared by both versions.
  const draw = (ground: string) => (
    <>
      <Rect width={34} height={24} rx={4} fill={ground} />
      {sign}
    </>
  );
  // The order matters: the exports take the coloured card first and the grey one second. `as
  // const` keeps the result a tuple, so each place has a definite type.
  return [drawing(draw, color, box), drawing(draw, palette.lighterVoid, box)] as const;
}

const letters = (d: string) => <Path d={d} stroke={palette.pure} {...stroke} strokeWidth={1.6} />;

export const [Visa, VisaDisabled] = brandCard(
  letters(
    'M4.5 8.5 7.25 15.5 10 8.5M13 8.5v7M20.5 8.5h-2.75a1.75 1.75 0 0 0 0 3.5h1a1.75 1.75 0 0 1 0 3.5H16M23.5 15.5l3-7 3 7M24.6 13.5h3.8',
  ),
  palette.lightBlue,
);

export const [AMEX, AMEXDisabled] = brandCard(
  letters(
    'M3.5 15.5 6 8.5l2.5 7M4.5 13.5h3M11 15.5v-7l2.75 4.5 2.75-4.5v7M23 8.5h-3.5v7H23M19.5 12h3M25.5 8.5l5 7M30.5 8.5l-5 7',
  ),
  palette.mediumBlue,
);

export const [Mastercard, MastercardDisabled] = brandCard(
  letters('M8 16V8l4 5.5L16 8v8M26 9.2a4 4 0 1 0 0 5.6'),
  palette.orvaneRed,
);

export const [Discover, DiscoverDisabled] = brandCard(
  letters(
    'M4.5 8.5v7H6a3.5 3.5 0 0 0 0-7ZM12.75 8.5v7M20.25 8.5H17.5a1.75 1.75 0 0 0 0 3.5h1a1.75 1.75 0 0 1 0 3.5h-2.75M29.3 9.5a3.5 3.5 0 1 0 0 5',
  ),
  palette.orvaneVoid,
);

export const [JCB, JCBDisabled] = brandCard(
  letters(
    'M10 8.5v4.75a2.25 2.25 0 0 1-4.5 0M19.3 9.5a3.5 3.5 0 1 0 0 5M23 12h3a1.75 1.75 0 0 0 0-3.5h-3v7h3.5a1.75 1.75 0 0 0 0-3.5',
  ),
  palette.orvaneGreen,
);

export const [DinersClub, DinersClubDisabled] = brandCard(
  letters('M9 8v8h2a4 4 0 0 0 0-8ZM25.5 9.2a4 4 0 1 0 0 5.6'),
  palette.darkBlue,
);

/**
 * The frame is inset by half its stroke so that nothing is cut off: 1.25 + 31.5 + 1.25 = 34 across
 * and 1.25 + 21.5 + 1.25 = 24 down, exactly the box.
 */
const anyCard = (color: string) => (
  <>
    <Rect x={1.25} y={1.25} width={31.5} height={21.5} rx={3.5} stroke={color} strokeWidth={2.5} />
    <Path d="M1 8.5h32" stroke={color} strokeWidth={3.5} />
    <Circle cx={26} cy={16.5} r={2} fill={color} />
  </>
);
export const CreditCard = drawing(anyCard, palette.orvaneVoid, box);
export const CreditCardDisabled = drawing(anyCard, palette.lighterVoid, box);
