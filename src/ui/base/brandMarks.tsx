import { memo } from 'react';
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import type { IconImage } from './icons';
import { palette } from './palette';

// The same drawing as assets/mark.svg: a map pin whose head is a wheel nut.
const pin = 'M50 96C38 78 20 64 20 41a30 30 0 0 1 60 0c0 23-18 37-30 55Z';
const nut = 'M50 20.5 67.75 30.75v20.5L50 61.5 32.25 51.25v-20.5Z';

const Mark = ({ color, ground }: { color: string; ground: string }) => (
  <G transform="translate(15 11) scale(0.7)">
    <Path d={pin} fill={color} />
    <Path d={nut} fill={ground} />
    <Circle cx={50} cy={41} r={9.5} fill={color} />
  </G>
);

/** The retailer's flag. It stands out from light and dark grounds. */
export const ORVIcon: IconImage = memo(({ width = 24, height = 24 }) => (
  <Svg width={width} height={height} viewBox="0 0 100 100">
    <Rect width={100} height={100} rx={22} fill={palette.orvaneYellow} />
    <Mark color={palette.orvaneBlack} ground={palette.orvaneYellow} />
  </Svg>
));

/** The same as a grey seal, for what leads out of the app. */
export const ORVIconGray: IconImage = memo(({ width = 90, height = 90 }) => (
  <Svg width={width} height={height} viewBox="0 0 100 100">
    <Circle cx={50} cy={50} r={50} fill={palette.grayer} />
    <Mark color={palette.mediumVoid} ground={palette.grayer} />
  </Svg>
));

/** The retailer's name with the wheel nut as its first letter; on dark grounds, unless it is given another colour. */
export const ORVLogo: IconImage = memo(({ width = 133, height = 35, color = palette.pure }) => (
  <Svg width={width} height={height} viewBox="0 0 133 35" fill="none">
    <Path d="M16 1.5l14 8v16l-14 8-14-8v-16z" fill={palette.orvaneYellow} />
    <Circle cx={16} cy={17.5} r={7} fill={palette.orvaneBlack} />
    <Path
      d="M40 28V9.5h6.500a5 5 0 0 1 0 10H40m6 0 6 8.5M57 7.5l7.5 17.5L72 7.5M77 28l7.5-17.5L92 28M98 28V11l12 13.5V7.5M131 9.5h-13v16h13M118 17.5h11"
      stroke={color}
      strokeWidth={4.5}
      strokeLinejoin="round"
    />
  </Svg>
));
