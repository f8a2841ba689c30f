import { Circle, G, Path, Rect } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing } from './drawIcon';

/** The same as assets/mark.svg: a map pin whose head is a wheel nut. The background shows through the nut. */
const mark = (color: string) => (
  <>
    <Path
      fillRule="evenodd"
      d="M50 96C38 78 20 64 20 41a30 30 0 0 1 60 0c0 23-18 37-30 55ZM50 20.5 67.75 30.75v20.5L50 61.5 32.25 51.25v-20.5Z"
      fill={color}
    />
    <Circle cx={50} cy={41} r={9.5} fill={color} />
  </>
);
const smallMark = (color: string) => <G transform="translate(15 11) scale(0.7)">{mark(color)}</G>;

/** The mark alone, for small spaces on any background. */
export const ORVMark = drawing(mark, palette.orvaneVoid, '5 8.5 90 90');

/** Stands out on both light and dark backgrounds. */
export const ORVIcon = drawing(
  (color) => (
    <>
      <Rect width={100} height={100} rx={22} fill={color} />
      {smallMark(palette.orvaneBlack)}
    </>
  ),
  palette.orvaneYellow,
  '0 0 100 100',
);

/** The flag of the retailer's second brand. */
export const BrindlexIcon = drawing(
  (color) => (
    <>
      <Rect width={100} height={100} rx={22} fill={color} />
      <Path
        d="M36 24h16a13 13 0 0 1 0 26H36ZM36 50h19a13 13 0 0 1 0 26H36Z"
        stroke={palette.pure}
        strokeWidth={11}
        strokeLinejoin="round"
      />
    </>
  ),
  palette.darkBlue,
  '0 0 100 100',
);

/** For links that leave the app. */
export const ORVIconGray = drawing(
  (color) => (
    <>
      <Circle cx={50} cy={50} r={50} fill={color} />
      {smallMark(palette.mediumVoid)}
    </>
  ),
  palette.grayer,
  '0 0 100 100',
);

/**
 * The retailer's name, with the wheel nut as its first letter. White and yellow for dark backgrounds, or all
 * in a given colour.
 */
export const ORVLogo = drawing(
  (color) => (
    <>
      <Path
        d="M16 1.5l14 8v16l-14 8-14-8v-16zM9 17.5a7 7 0 1 0 14 0 7 7 0 1 0-14 0z"
        fill={color === palette.pure ? palette.orvaneYellow : color}
        fillRule="evenodd"
      />
      <Path
        d="M40 28V9.5h6.5a5 5 0 0 1 0 10H40m6 0 6 8.5M57 7.5l7.5 17.5L72 7.5M77 28l7.5-17.5L92 28M98 28V11l12 13.5V7.5M131 9.5h-13v16h13M118 17.5h11"
        stroke={color}
        strokeWidth={4.5}
        strokeLinejoin="round"
      />
    </>
  ),
  palette.pure,
  '0 0 133 35',
);
