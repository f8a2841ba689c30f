/*
 * Draws the digits, a multiplication sign and two logos as stroked paths, so that a points amount
 * can be put together from icons. `character` gives the signs one box, stroke and default colour,
 * and they stand on a common baseline at y = 17. The logos have wider boxes and go through
 * `drawing` directly.
 */
import { Path, Rect } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, stroke } from './drawIcon';

/**
 * The width comes after the spread, so 2.6 replaces the 2 of `stroke`. The box is 12 by 20 while
 * `drawing` defaults to 24 by 24: at that size the sign is scaled by 1.2 and is 14.4 wide with
 * gaps at its sides. Signs set in a row need a size in the ratio 3 to 5.
 */
const character = (path: string) =>
  drawing(
    (color) => <Path d={path} stroke={color} {...stroke} strokeWidth={2.6} />,
    palette.orvaneRed,
    '0 0 12 20',
  );

export const BonusPoints0 = character('M2 7a4 4 0 0 1 8 0v6a4 4 0 0 1-8 0z');
export const BonusPoints1 = character('m3 6 4-3v14');
export const BonusPoints2 = character('M2.2 6.5C2.6 1.8 9.8 1.8 9.8 6.5c0 3-4 6.5-7.8 10.5h8');
export const BonusPoints3 = character('M2.5 3h7l-4 5.2c6 0 6 8.8 0 8.8-1.5 0-2.8-.6-3.5-1.7');
export const BonusPoints4 = character('M8 17V3l-6.3 10h8.6');
export const BonusPoints5 = character('M9.5 3h-6l-.7 6c8.7-3 9.7 8 2.7 8-1.5 0-2.7-.6-3.5-1.6');
export const BonusPoints6 = character('M7.5 3 2.6 10.9M2 13a4 4 0 1 0 8 0 4 4 0 1 0-8 0');
export const BonusPoints7 = character('M2 3h8L4.5 17');
/**
 * Two circles that touch at y = 9.2: the upper has its centre at 6.1 and radius 3.1, the lower
 * 13.1 and 3.9. Change one and the other has to follow.
 */
export const BonusPoints8 = character(
  'M2.9 6.1a3.1 3.1 0 1 0 6.2 0 3.1 3.1 0 1 0-6.2 0M2.1 13.1a3.9 3.9 0 1 0 7.8 0 3.9 3.9 0 1 0-7.8 0',
);
/**
 * The 6 turned half round about the middle of the box, (6, 10), so a change to one shape belongs
 * in both.
 */
export const BonusPoints9 = character('m4.5 17 4.9-7.9M2 7a4 4 0 1 0 8 0 4 4 0 1 0-8 0');
export const BonusPointsTimes = character('m2.5 8.5 7 8.5m0-8.5-7 8.5');

/** The loyalty programme's name on a dark plate. */
export const VelmoraLogo = drawing(
  (color) => (
    <>
      <Rect width={97} height={20} rx={4} fill={palette.orvaneBlack} />
      <Path
        d="m8 5.5 4 9 4-9M27 5.5h-6v9h6M21 10h5M32 5.5v9h6M43 14.5v-9l4.5 7 4.5-7v9M56.5 10a4.6 4.6 0 1 0 9.2 0 4.6 4.6 0 1 0-9.2 0M70.5 14.5v-9h3a2.5 2.5 0 0 1 0 5h-3m3 0 3 4M81 14.5l4-9 4 9m-6.6-2.7h5.2"
        stroke={color}
        {...stroke}
      />
    </>
  ),
  palette.orvaneYellow,
  '0 0 97 20',
);

/** "Bonus" above "Points". */
export const BonusPointsLogo = drawing(
  (color) => (
    <Path
      d="M2 2.5h2.2a1.4 1.4 0 0 1 0 2.8H2h2.5a1.6 1.6 0 0 1 0 3.2H2zM8.5 5.5a2.8 3.1 0 1 0 5.6 0 2.8 3.1 0 1 0-5.6 0M16.9 8.5v-6l4.4 6v-6M24.4 2.5v3.8a2.25 2.25 0 0 0 4.5 0V2.5M35.6 3.3c-.8-1.3-3.7-1.1-3.7.6 0 2 4 1 4 3 0 1.9-3.4 2-4.2.6M2 17.5v-6h2a1.75 1.75 0 0 1 0 3.5H2M7.8 14.5a2.6 3.1 0 1 0 5.2 0 2.6 3.1 0 1 0-5.2 0M15.6 11.5v6M18.6 17.5v-6l4.2 6v-6M25.2 11.5h4.4m-2.2 0v6M35.6 12.3c-.8-1.3-3.7-1.1-3.7.6 0 2 4 1 4 3 0 1.9-3.4 2-4.2.6"
      stroke={color}
      {...stroke}
      strokeWidth={1.3}
    />
  ),
  palette.orvaneVoid,
  '0 0 38 20',
);
