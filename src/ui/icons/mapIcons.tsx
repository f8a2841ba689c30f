/*
 * Icons for a map and its controls, and the pins placed on it. `pin` builds a complete pin from a
 * colour and an emblem, and the two brand pins differ in what they pass. `StorePinOutline` reuses
 * the pins' shape and box, so at equal size it lines up with them.
 */
import List from 'lucide-react-native/icons/list';
import Locate from 'lucide-react-native/icons/locate';
import LocateFixed from 'lucide-react-native/icons/locate-fixed';
import FoldedMap from 'lucide-react-native/icons/map';
import MapPin from 'lucide-react-native/icons/map-pin';
import type { ReactNode } from 'react';
import { Circle, Ellipse, G, Path } from 'react-native-svg';
import { palette } from '../base/palette';
import { drawing, line, stroke } from './drawIcon';

/** Taller than wide, 4 to 5. */
export const LocationIcon = line(MapPin, palette.orvaneVoid, '3 0.75 18 22.5');
export const MapIcon = line(FoldedMap, palette.orvaneVoid);
export const UnorderedListIcon = line(List, palette.orvaneVoid);
export const TargetIcon = line(Locate, palette.mediumVoid);
export const TargetActiveIcon = line(LocateFixed, palette.blue);

/**
 * The white ring separates the badge from whatever lies beneath. It reaches radius 11, the edge of
 * the default box.
 */
export const InfoBadgeIcon = drawing(
  (color) => (
    <>
      <Circle cx={12} cy={12} r={10} fill={color} stroke={palette.pure} strokeWidth={2} />
      <Path d="M12 11.5v5M12 7.75v.1" stroke={palette.pure} {...stroke} />
    </>
  ),
  palette.darkBlue,
);

// The pins and their outline share one box, with the tip at the middle of its lower edge.
const pinBox = '0 0 40 48';
/**
 * The head is an arc of radius 16 about (20, 19), and the tip is at (20, 45). `pin` relies on that
 * centre, so moving the head means changing its translation as well.
 */
const pinShape = 'M20 45C15 37.5 4 31 4 19a16 16 0 0 1 32 0c0 12-11 18.5-16 26Z';
/**
 * The shadow comes first so that the tip stands on it. Emblems are drawn around (0, 0) and the
 * group moves them to the centre of the head.
 */
const pin = (color: string, emblem: ReactNode) => (
  <>
    <Ellipse cx={20} cy={45.5} rx={7} ry={2.5} fill={palette.black} opacity={0.2} />
    <Path d={pinShape} fill={color} stroke={palette.pure} strokeWidth={1.5} strokeLinejoin="round" />
    <G transform="translate(20 19)">{emblem}</G>
  </>
);

/**
 * The inner circle takes the pin's own colour, so it looks like a hole in the yellow nut and
 * follows the `color` prop.
 */
export const ORVPin = drawing(
  (color) =>
    pin(
      color,
      <>
        <Path d="M0-10 8.66-5v10L0 10-8.66 5V-5Z" fill={palette.orvaneYellow} />
        <Circle r={4.5} fill={color} />
      </>,
    ),
  palette.orvaneBlack,
  pinBox,
);

export const BrindlexPin = drawing(
  (color) =>
    pin(
      color,
      <Path
        d="M-4.5-7.5h5a3.75 3.75 0 0 1 0 7.5h-5ZM-4.5 0h6a3.75 3.75 0 0 1 0 7.5h-6Z"
        stroke={palette.pure}
        strokeWidth={3}
        strokeLinejoin="round"
      />,
    ),
  palette.darkBlue,
  pinBox,
);

/**
 * Has no fill. Its stroke reaches 2 units past the shape and a pin's white rim 0.75, so behind a
 * pin of the same size 1.25 units stay visible.
 */
export const StorePinOutline = drawing(
  (color) => <Path d={pinShape} stroke={color} strokeWidth={4} strokeLinejoin="round" />,
  palette.orvaneYellow,
  pinBox,
);
